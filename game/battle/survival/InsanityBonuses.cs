namespace Grimwall;

/// <summary>Lays out the weapons of each survival wave on the map's cover points.</summary>
public sealed class InsanityBonuses
{
    private const int BONUSES_COUNT = 15;
    private const float BONUSES_LIFETIME = 3600;

    /// <summary>Seconds before and after each weapon, so that building them doesn't stall a frame.</summary>
    private const float PAUSE = 0.1f;

    private readonly List<Node> _listOfPoints = [];
    private readonly List<int> _bonusesId = [];

    public void Init() => OnMapCoverManager.ShareCoverPoints(_listOfPoints);

    public IEnumerator CreateNew(InsanityWaveData wave)
    {
        RemoveOld();
        _listOfPoints.Shuffle();
        foreach (Node place in _listOfPoints.Take(BONUSES_COUNT))
        {
            MainWeaponData weapon = BotWeaponGenerator.GetRandomWeapon(
                SlotType.WeaponPrimary,
                wave.LootLevel,
                wave.LootLevel
            );
            yield return Yielders.WaitForSeconds(PAUSE);
            _bonusesId.Add(SceneBonusController.CreateInsanityBonus(weapon, place.Position, BONUSES_LIFETIME));
            yield return Yielders.WaitForSeconds(PAUSE);
        }
    }

    public void RemoveOld()
    {
        foreach (int id in _bonusesId)
            SceneBonusController.DeleteBonus(id);
        _bonusesId.Clear();
    }
}
