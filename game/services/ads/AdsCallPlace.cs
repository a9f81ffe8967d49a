/*
 * Gives each calling place a fixed number; a field not yet set reads as UNDEFINED, which is zero.
 */
namespace Grimwall;

/// <summary>Where an advert was asked for.</summary>
public enum AdsCallPlace
{
    UNDEFINED = 0,
    DOUBLE_END_MATCH = 1,
    MAIN_MENU = 2,
    PAINT_SKIN = 3,
    SPECIAL_ADVERTISING = 4,
    END_MATCH_CHEATERS_LEAVERS = 5,
    INSANITY_RESPAWN_PANEL = 6,
    POPUP_AD_REMIND = 7,
    LEVELUP_WINDOW = 8,
    QUEST_WATCH_AD = 9,
}
