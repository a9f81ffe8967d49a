using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class AdsRules : BaseCatalog<AdsRule>
{
    /// The rule for this occasion in the device's language.
    public bool TryGetRule(AdsEvent adsEvent, [NotNullWhen(true)] out AdsRule? adsRule)
    {
        adsRule = null;
        if (!Connection.IsExist) return false;
        if (DB.AdsLanguages.AllItems.Find(row => row.LangCode == DeviceLanguage.Current) is not { } language) return false;
        adsRule = Items.FirstOrDefault(rule => rule.Event == adsEvent && rule.Group == language.Group);
        return adsRule is not null;
    }
}

public sealed class SenseFactors : BaseCatalog<SenseFactor>
{
    /// The sensitivity factor of the nearest magnification; 1 when no row is nearer
    /// than a magnification of 0.
    public float GetSenseByMagnification(float weaponMagnification)
    {
        (float factor, float nearest) = (1, weaponMagnification);
        foreach (SenseFactor row in Items)
        {
            float distance = Math.Abs(row.Magnification - weaponMagnification);
            if (distance == 0) return row.Factor;
            if (distance < nearest) (factor, nearest) = (row.Factor, distance);
        }
        return factor;
    }
}
