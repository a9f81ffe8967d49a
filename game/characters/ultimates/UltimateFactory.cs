/*
 * Picks an ultimate by the character's name and assembles it from a core ultimate and the
 * decorators wrapped around it. Create goes through the private builders, which read the player
 * kept by the constructor, while CreateUltaEquipment works from the player that it is given and
 * touches no field. The two are separate switches over the same names, so a new character may need
 * an entry in both: Emma has an ultimate but no item.
 */
using Equipment.Items;
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Logic.Ulta;

/// <summary>Builds a character's ultimate, and the item that he holds for it, from his name.</summary>
public class UltimateFactory
{
    /// <summary>Seconds from the press until the stimulant works.</summary>
    private const float INJECTION_TIME = 1.35f;
    private const float MASK_TIME = 0.5f;

    private readonly Node _gameObject;
    private readonly PlayerController _playerController;

    /// <summary>A factory that only makes items.</summary>
    public UltimateFactory() { }

    public UltimateFactory(PlayerController playerController)
    {
        _playerController = playerController;
        _gameObject = playerController.Node;
    }

    /// <summary>
    /// Gives back EmptyUltimate instead of failing: an unknown name is logged and falls out of the
    /// switch, and an exception thrown in a builder is logged by the catch.
    /// </summary>
    public virtual UltimateBase Create(string characterName)
    {
        try
        {
            switch (characterName)
            {
                case Names.Assault:
                    return CreateStimulant();
                case Names.Emma:
                    return CreateSecondSight();
                case Names.Healer:
                    return new ShowEnemyHealthDecorator(CreateEquip());
                case Names.Viper or Names.Recruit or Names.Claymore:
                    return CreateEquip();
            }
            Log.Error($"необрабатываемое имя персонажа: {characterName} \n {Environment.StackTrace}");
        }
        catch (Exception failure)
        {
            Log.Error($"{failure.Message}\n {failure.StackTrace}");
        }
        return UltimateBase.EmptyUltimate;
    }

    private EquipWeaponUltimate CreateEquip() => new(_playerController.WeaponController);

    /// <summary>
    /// Each step wraps the one before, so the order decides what the wait covers: the effect and
    /// its material lie inside WaitDecorator, and the equip action lies outside it.
    /// </summary>
    private UltimateBase CreateStimulant()
    {
        UltimateBase ultimate = new AssaultUltimate(_gameObject);
        ultimate = new SetMyCharacterMaterialDecorator(ultimate, EffectMaterialType.RaptorUlta, _gameObject);
        ultimate = new WaitDecorator(ultimate, Yielders.WaitForSeconds(INJECTION_TIME), _playerController.animator);
        // Start is handed over as a delegate: the equip ultimate is built now, but started only
        // when the decorator calls it.
        return new DoActionOnStartDecorator(ultimate, CreateEquip().Start);
    }

    private UltimateBase CreateSecondSight()
    {
        var highlighter = new EmmaHighlighter(DB.Characters.GetParameter(Names.Emma, "UltaWallhackDelay"));
        UltimateBase ultimate = new ChangeUiDecorator(new EmmaUltimate(highlighter), MASK_TIME);
        float speedCoef = DB.Characters.GetParameter(Names.Emma, "UltaSpeedCoef");
        return new ModifyMoveSpeedDecorator(ultimate, _gameObject, speedCoef);
    }

    /// <summary>Null for a character who holds nothing for his ultimate.</summary>
    public Item? CreateUltaEquipment(PlayerController player) =>
        player.CharacterModel?.Name switch
        {
            Names.Assault => new AssaultUltaItem(player, Slot.Ulta),
            Names.Healer => new HealerUltaProjectileItem(player, HealerSphere.GetGrenadeModel()),
            Names.Viper => new ViperUltaProjectileItem(player, SmokeGrenade.GetGrenadeModel()),
            Names.Recruit => new RecruitUltaProjectileItem(player, ForceShield.GetGrenadeModel()),
            Names.Claymore => new ClaymoreUltaProjectileItem(player, ClaymoreMine.GetGrenadeModel()),
            _ => null,
        };
}
