/*
 * Shows the child that is named after the station's kind and hides the rest. OnWake settles the
 * kind and enters the station in SceneObjectPlacer.listPickups, where ChoosePickups counts node
 * names to find the rarest kind. Picked hides the station and starts RespawnTimer, which later
 * shows it again through ActivatePickup.
 */
namespace Grimwall;

/// <summary>A station that shows health, ammunition or armour. Using it grants nothing.</summary>
public sealed class Pickups : NetworkComponent
{
    /// <summary>Spelled like the children of the template that show them.</summary>
    public enum ItemType
    {
        health = 0,
        ammo = 1,
        armor = 2,
    }

    private Node? currentPickup;
    private Routine? currentChagePickup;

    public ItemType itemType { get; private set; }

    protected override void OnWake()
    {
        // Creation data counts if it is a single string that names a known kind, which Enum.Parse
        // below can read. Otherwise the rarest kind is chosen, before this station is in the list
        // and could count itself.
        string kind =
            NetworkView.InstantiationData is [string sent] && SceneObjectPlacer.IsKind(sent)
                ? sent
                : SceneObjectPlacer.ChoosePickups("");
        ActivatePickup(Enum.Parse<ItemType>(kind));
        SceneObjectPlacer.listPickups.Add(this);
    }

    protected override void OnDestroy() => SceneObjectPlacer.listPickups.Remove(this);

    public void ActivatePickup(ItemType type)
    {
        itemType = type;
        // The node's name selects the child below; First throws if no child bears it.
        Node.Name = type.ToString();
        PropManager.ActivateChildrens(Node, false);
        currentPickup = Node.Children.First(child => child.Name == Node.Name);
        currentPickup.Active = true;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Get<PlayerController>() is { IsMine: true })
            UseItem();
    }

    public void UseItem()
    {
        if (itemType == ItemType.ammo)
            Log.Info("not implemented");
        else
            ZQDebug.LogWarning($"{itemType} pickup is not implemented", LogContext.Battle);
    }

    /// <summary>Takes the station out of service; after <c>newTime</c> seconds it returns as the named kind.</summary>
    public void Picked(float newTime, string nextPrefab)
    {
        // The clip sits on a child that is hidden below, so the station's own source plays it.
        if (currentPickup?.Get<AudioSource>()?.Clip is { } sound)
            Get<AudioSource>()!.PlayOneShot(sound);
        Get<Collider>()!.Enabled = false;
        PropManager.ActivateChildrens(Node, false);
        SceneObjectPlacer.listPickups.Remove(this);
        StopRoutine(currentChagePickup);
        currentChagePickup = StartRoutine(RespawnTimer(newTime, nextPrefab));
    }

    public IEnumerator RespawnTimer(float waitTime, string nextPrefab)
    {
        yield return Yielders.WaitForSeconds(waitTime);
        ActivatePickup(Enum.Parse<ItemType>(nextPrefab, ignoreCase: true));
        Get<Collider>()!.Enabled = true;
    }
}
