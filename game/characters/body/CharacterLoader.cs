namespace Logic;

/// <summary>
/// Loads a character's models: arms and a corpse for the local player, a full body for everybody else.
/// </summary>
public class CharacterLoader : Component
{
    public Node? warriorPoint;

    public Character? Character { get; private set; }
    public CharacterSkin? Head { get; private set; }
    public CharacterSkin? Body { get; private set; }

    /// <summary>The model shown while the character is alive.</summary>
    public Node? CharacterBody { get; private set; }

    /// <summary>The local player's corpse; null for other characters.</summary>
    public Node? DeathBody { get; private set; }
    public bool Loaded { get; private set; }

    public event Action<PlayerController> SkinChanged = delegate { };
    public Action onDestroy = delegate { };

    /// <summary>Loads the character's model. Does nothing if it is already loaded, even if the skins differ.</summary>
    public void UpdateCharacter(PlayerController player, short characterId, short headId, short bodyId, int team)
    {
        if (Character?.Id == characterId || !DB.Characters.TryGetItem(characterId, out Character? character))
            return;
        Character = character;
        CharacterBody.Alive()?.Destroy();
        DeathBody.Alive()?.Destroy();
        DeathBody = null;
        Head = DB.CharacterSkins.GetItem(headId);
        Body = DB.CharacterSkins.GetItem(bodyId);
        CharacterMaterialController materials = player.materialController;
        materials.Clear();
        if (player.VirtualPlayer.IsMyPlayer)
        {
            CharacterBody = PrefabLoader.GetFirstPersonCharacter(character.Prefab, bodyId, warriorPoint);
            DeathBody = PrefabLoader.GetThirdPersonCharacter(character.Prefab, Node, materials);
            if (DeathBody is not null)
            {
                foreach (DamageGetterPlayer part in DeathBody.GetAllBelow<DamageGetterPlayer>(inactive: true))
                    part.SetCollider(false);
                DeathBody.Active = false;
            }
        }
        else
            CharacterBody = PrefabLoader.GetThirdPersonCharacter(character.Prefab, Node, materials);
        if (Head is not null && Body is not null)
            materials.SetupStandardTeamMaterials(team, character, Head, Body);
        OnSkinChanged(player);
        Loaded = true;
    }

    protected virtual void OnSkinChanged(PlayerController player) => SkinChanged(player);

    public void LoadDeathBody() { }

    public void SwitchMyBody(bool death)
    {
        if (CharacterBody.IsAlive())
            CharacterBody.Active = !death;
        if (DeathBody.IsAlive())
            DeathBody.Active = death;
    }

    protected override void OnDestroy() => onDestroy();
}
