/*
 * Tracks which effects are active on a character and puts the winning one on all its parts.
 * EnableMaterial and DisableMaterial keep the active flags in MaterialsPriority and call
 * ActivateMaterial only if no active effect of higher priority covers the change.
 * NetworkEnableMaterial reaches the same pair on other clients through EnableMaterialForTimeRPC,
 * which filters the call and ends the effect after its time. CharacterMaterials has to be filled
 * before SetupStandardTeamMaterials, which gives the parts the materials that Standard later
 * restores.
 */
namespace Grimwall;

/// <summary>Chooses a character's materials: of all active effects, the one with the highest priority shows.</summary>
public class CharacterMaterialController : NetworkComponent
{
    /// <summary>
    /// Names the shader variables that a part's copied material takes from the effect, a texture or
    /// a vector by kind. Each read builds a new dictionary, so the effects don't share one.
    /// </summary>
    private static Dictionary<string, PriorityMaterialsData.VariableType> Shine =>
        new()
        {
            ["_FxTex"] = PriorityMaterialsData.VariableType.TEXTURE,
            ["_FXColor"] = PriorityMaterialsData.VariableType.COLOR,
        };

    [FromTemplate]
    private Node? _aconitHeal;

    public List<CharacterMaterial> CharacterMaterials { get; } = [];

    /// <summary>The effects by ascending priority; among equals the later one wins.</summary>
    public Dictionary<EffectMaterialType, PriorityMaterialsData> MaterialsPriority { get; } =
        new()
        {
            [EffectMaterialType.Standard] = new(0, true, "", null, true),
            [EffectMaterialType.RaptorUlta] = new(1, false, "SpecialMaterials/AssaultUltaMat", Shine, true),
            [EffectMaterialType.ViperDamage] = new(2, false, "SpecialMaterials/SmokeXRayMat", null, false),
            [EffectMaterialType.EmmaVisor] = new(3, false, "SpecialMaterials/EmmaXRayMat", null, false),
            [EffectMaterialType.AconitHeal] = new(3, false, "", null, true),
            [EffectMaterialType.Immortal] = new(4, false, "SpecialMaterials/ImmortalMat", Shine, true),
        };

    public virtual void SetupStandardTeamMaterials(
        int team,
        Character? character,
        CharacterSkin head,
        CharacterSkin body
    )
    {
        // No character given means the equipped one; if that has no model either, the parts keep
        // what they have.
        character ??= Equipments.Character.GetModel();
        if (character is null)
            return;
        foreach (CharacterMaterial part in CharacterMaterials)
        {
            part.SetupMaterial(character, head, body);
            part.SetupTeamDifferences(team != GlobalVariables.myTeam);
        }
    }

    public void Clear() => CharacterMaterials.Clear();

    public void SetDead(bool isDead)
    {
        // The heal ends first because showing the next effect sets the rims anew. SetDead then
        // clears the rim of parts that aren't seen through walls.
        if (isDead)
            DisableMaterial(EffectMaterialType.AconitHeal);
        foreach (CharacterMaterial part in CharacterMaterials)
            part.SetDead(isDead);
    }

    public void EnableMaterial(EffectMaterialType type)
    {
        PriorityMaterialsData data = MaterialsPriority[type];
        if (!IsCovered(data))
            ActivateMaterial(data, type);
        // Set even when the effect is covered, so that DisableMaterial can bring it up once the
        // covering one ends.
        data.active = true;
    }

    public void DisableMaterial(EffectMaterialType type)
    {
        // Done before the check for cover, since nothing else here switches this node off, and it
        // would stay on under a stronger effect.
        if (type == EffectMaterialType.AconitHeal && _aconitHeal.IsAlive())
            _aconitHeal.Active = false;
        PriorityMaterialsData data = MaterialsPriority[type];
        data.active = false;
        if (IsCovered(data))
            return;
        (EffectMaterialType next, PriorityMaterialsData shown) = MaterialsPriority.Last(row => row.Value.active);
        // Last takes the final active row in the table's order, so rows have to stay sorted by
        // priority and one must be active, or Last throws. With Standard, ViperDamage and Immortal
        // active, ending Immortal shows ViperDamage.
        ActivateMaterial(shown, next);
    }

    /// <summary>
    /// The comparison is strict, so equals don't cover each other: EmmaVisor and AconitHeal, both
    /// 3, can each be enabled over the other.
    /// </summary>
    private bool IsCovered(PriorityMaterialsData data)
    {
        foreach (PriorityMaterialsData other in MaterialsPriority.Values)
            if (other.active && other.Priority > data.Priority)
                return true;
        return false;
    }

    /// <summary>
    /// AconitHeal only switches its node on and leaves the parts' materials alone. Standard
    /// restores the default, an effect with variables goes onto a copy of the part's material, and
    /// the rest replace the material outright.
    /// </summary>
    public void ActivateMaterial(PriorityMaterialsData data, EffectMaterialType type)
    {
        try
        {
            if (type == EffectMaterialType.AconitHeal)
            {
                if (_aconitHeal.IsAlive())
                    _aconitHeal.Active = true;
            }
            else
                foreach (CharacterMaterial part in CharacterMaterials)
                {
                    if (type == EffectMaterialType.Standard)
                        part.SetDefault();
                    else if (data.VariablesForReplace is { } variables)
                        part.SetupMaterial(data.pathToMaterial, variables);
                    else
                        part.SetupMaterial(data.pathToMaterial);
                }
            // Has to follow the materials: for a part seen through walls, the outline takes its
            // colour from the material just applied.
            SetDynamicOccluded(data.DynamicOccluded);
        }
        catch (Exception failure)
        {
            // A missing effect material throws and lands here. The parts go back to their
            // defaults, and as the exception goes no further, EnableMaterial still marks the
            // effect active.
            Log.Error("CharacterMaterialController ActivateMaterial error: " + failure.Message);
            foreach (CharacterMaterial part in CharacterMaterials)
                if (part.IsAlive())
                    part.SetDefault();
        }
    }

    public void SetDynamicOccluded(bool state)
    {
        foreach (CharacterMaterial part in CharacterMaterials)
            part.SetDynamicOccluded(state);
    }

    /// <summary>Shows the effect on this character for a time, on its enemies' screens only.</summary>
    public void NetworkEnableMaterial(EffectMaterialType type, float showTime) =>
        NetworkView.Call(nameof(EnableMaterialForTimeRPC), To.All, showTime, (int)type);

    [RemoteCall]
    public void EnableMaterialForTimeRPC(float showTime, int typeInt)
    {
        var type = (EffectMaterialType)typeInt;
        // Both numbers come over the network. An unknown type would make the lookup in
        // EnableMaterial throw, and the time must lie strictly between 0 and 60, which NaN fails
        // too.
        if (!MaterialsPriority.ContainsKey(type) || !(showTime is > 0 and < 60))
            return;
        // a bot's body is the room's: its record knows the team
        if (Get<PlayerController>()?.VirtualPlayer is not { IsMyPlayer: false, IsAlly: false })
            return;
        EnableMaterial(type);
        // Only a client that passed the checks and enabled the effect schedules its end.
        CoroutineContainer.DelayRealtimeAction(showTime, () => DisableMaterial(type), this);
    }
}
