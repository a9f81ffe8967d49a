namespace Halcyon.Catalogs;

public class CatalogsHashResponse
{
    /// <summary>Two equal hashes stand for equal catalogs.</summary>
    public string Hash { get; set; }
}

public class CatalogsZipResponse : CatalogsHashResponse
{
    /// <summary>One <see cref="CatalogsAllResponse"/>, packed by <see cref="Records.Zip"/>.</summary>
    public string RawData { get; set; }
}
