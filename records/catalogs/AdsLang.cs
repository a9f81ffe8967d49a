/*
 * Puts a language into a numbered group, which AdsRule refers to.
 */
namespace Halcyon.Catalogs;

public class AdsLang : CatalogModel, IEntity
{
    public byte Group { get; set; }
    public EngineLanguages LangCode { get; set; }
}
