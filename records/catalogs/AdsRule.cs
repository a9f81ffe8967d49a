/*
 * Limits how often an ad is offered for one event and names its reward; Group ties the rule to the
 * languages that AdsLang lists under the same number.
 */
namespace Halcyon.Catalogs;

public class AdsRule : CatalogModel, IEntity
{
    public AdsEvent Event { get; set; }
    public int PeriodAdsCount { get; set; }
    public TimeSpan PauseBetweenAds { get; set; }
    public TimeSpan PauseBetweenPeriod { get; set; }
    public TimeSpan ClearPeriodInterval { get; set; }
    public short RewardId { get; set; }

    /// <summary>The group of languages that it is for.</summary>
    public byte Group { get; set; }
}
