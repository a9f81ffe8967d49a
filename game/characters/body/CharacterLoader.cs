namespace Logic;

/// Gives a character its look: the own player arms, and a body for when he lies there; everybody else a body.
public class CharacterLoader : Component
{
    public Node? warriorPoint;

    public Character? Character { get; private set; }
    public CharacterSkin? Head { get; private set; }
    public CharacterSkin? Body { get; private set; }
    /// What is shown of him while he lives.
    public Node? CharacterBody { get; private set; }
    /// The own player's.
    public Node? DeathBody { get; private set; }
    public bool Loaded { get; private set; }

    public event Action<PlayerController> SkinChanged = delegate { };
    public Action onDestroy = delegate { };

    /// For the same character nothing changes, whatever the skins.
    public void UpdateCharacter(PlayerController player, short characterId, short headId, short bodyId, int team)
    {
        if (Character?.Id == characterId || !DB.Characters.TryGetItem(characterId, out Character? character)) return;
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
                foreach (DamageGetterPlayer part in DeathBody.GetAllBelow<DamageGetterPlayer>(inactive: true)) part.SetCollider(false);
                DeathBody.Active = false;
            }
        }
        else CharacterBody = PrefabLoader.GetThirdPersonCharacter(character.Prefab, Node, materials);
        if (Head is not null && Body is not null) materials.SetupStandardTeamMaterials(team, character, Head, Body);
        OnSkinChanged(player);
        Loaded = true;
    }
    protected virtual void OnSkinChanged(PlayerController player) => SkinChanged(player);
    public void LoadDeathBody() { }

    public void SwitchMyBody(bool death)
    {
        if (CharacterBody.IsAlive()) CharacterBody.Active = !death;
        if (DeathBody.IsAlive()) DeathBody.Active = death;
    }

    protected override void OnDestroy() => onDestroy();
}
