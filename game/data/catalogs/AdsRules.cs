/*
 * Looks up an advertising rule in two steps: DB.AdsLanguages turns the device's language into a
 * group, then the first rule with that event and group wins. Without a connection, or without a
 * row for the language, there is no rule.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class AdsRules : BaseCatalog<AdsRule>
{
    /// <summary>The rule for this occasion in the device's language.</summary>
    public bool TryGetRule(AdsEvent adsEvent, [NotNullWhen(true)] out AdsRule? adsRule)
    {
        adsRule = null;
        if (!Connection.IsExist)
            return false;
        if (DB.AdsLanguages.AllItems.Find(row => row.LangCode == DeviceLanguage.Current) is not { } language)
            return false;
        adsRule = Items.FirstOrDefault(rule => rule.Event == adsEvent && rule.Group == language.Group);
        return adsRule is not null;
    }
}
