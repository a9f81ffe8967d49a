/*
 * Keeps a list of enemies within a radius of the local player and has the highlighter light them.
 * Start shows a short-lived sphere and makes the first scan; Update repeats the scan at intervals
 * until Disable clears the list and the highlights. Start and every scan need
 * GlobalVariables.myPlayer to be set.
 */
using static Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog.Characters;

namespace Logic.Ulta;

/// <summary>Second sight: the enemies round the local player show through walls, on her screen only.</summary>
public sealed class EmmaUltimate(Highlighter highlighter) : UltimateBase
{
    private const float UPDATE_PERIOD = 0.3f;
    private const float SPHERE_TIME = 2.5f;

    private readonly Highlighter _highlighter = highlighter;
    private readonly List<Node> _taggedEnemies = [];
    private readonly CharacterFinder _finder = new();
    private readonly float _ultaRadius = DB.Characters.GetParameter(Names.Emma, "UltaRadius");
    private float _updatePeriodTimer;
    private bool _activated;

    public override void Start()
    {
        if (PrefabLoader.GetEmmaSphere() is { } sphere)
        {
            sphere.Active = false; // its particles must not start where it was made
            sphere.SetParentAndResetCoords(GlobalVariables.myPlayer);
            sphere.LocalPosition = new(0, 0.1f, 0);
            sphere.Active = true;
            sphere.Destroy(SPHERE_TIME);
        }
        UpdateTaggedEnemies();
        _activated = true;
    }

    public override void Update()
    {
        // UltimateComponent calls Update on every frame, also while the ultimate is not running,
        // so without this check enemies would be lit outside it.
        if (!_activated)
            return;
        _updatePeriodTimer += Clock.Delta;
        if (_updatePeriodTimer < UPDATE_PERIOD)
            return;
        UpdateTaggedEnemies();
        // Time beyond the period is dropped, so scans come at least 0.3 seconds apart. With frames
        // of 0.125 seconds the third one, at 0.375, scans and the count starts from 0 again.
        _updatePeriodTimer = 0;
    }

    public override void Disable()
    {
        _highlighter.SetOutlineForEnemies(_taggedEnemies, false);
        _taggedEnemies.Clear();
        _activated = false;
    }

    public void UpdateTaggedEnemies()
    {
        // The old list must be switched off before it is cleared: this puts out those who left the
        // radius and removes the death handlers, which would otherwise be added twice for those
        // who stayed.
        _highlighter.SetOutlineForEnemies(_taggedEnemies, false);
        _taggedEnemies.Clear();
        foreach (PlayerController character in _finder.FindLiving(GlobalVariables.myPlayer!.Position, _ultaRadius))
            if (character.damageGetterPlayer.IsEnemy())
                _taggedEnemies.Add(character.Node);
        _highlighter.SetOutlineForEnemies(_taggedEnemies, true);
    }
}
