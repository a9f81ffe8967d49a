using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

/// <summary>Global access to the local player's character, team and sound.</summary>
public static class GlobalVariables
{
    private static Node? _myPlayer;
    private static PlayerController? _myController;

    /// <summary>A level-up is waiting to be shown.</summary>
    public static bool ShowLevelUpWindow;
    public static int myTeam = 1;

    /// <summary>Plays the current track.</summary>
    public static AudioSource? musicAudioSource;

    /// <summary>Whether the local player's character exists in the current battle.</summary>
    public static bool myPlayerExists
    {
        get => field && (_myPlayer is null || _myPlayer.IsAlive());
        set
        {
            field = value;
            if (!value)
                _myPlayer = null;
        }
    }
    public static Node? myPlayer
    {
        get => _myPlayer.Alive();
        set => _myPlayer = value;
    }
    public static PlayerController? MyPlayerController
    {
        get => _myController.Alive();
        set => _myController = value;
    }
    public static WeaponController? MyWeaponController => MyPlayerController?.WeaponController.Alive();
    public static float SoundsF => OptionController.Instance.Alive()?.soundsF ?? 1;

    public static bool TryGetMyCurrentWeapon([NotNullWhen(true)] out WeaponLogic? weaponLogic)
    {
        weaponLogic = myPlayerExists ? MyWeaponController?.CurrentWeapon.Alive() : null;
        return weaponLogic is not null;
    }

    public static void SetNewPlayerNickname(string nickname)
    {
        if (MyPlayerController?.VirtualPlayer is { } player)
            player.nickname = nickname;
    }
}
