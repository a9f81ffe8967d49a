namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class SenseFactors : BaseCatalog<SenseFactor>
{
    /// <summary>
    /// The sensitivity factor of the nearest magnification; 1 when no row is nearer than a magnification of 0.
    /// </summary>
    public float GetSenseByMagnification(float weaponMagnification)
    {
        float factor = 1;
        float nearest = weaponMagnification;
        foreach (SenseFactor row in Items)
        {
            float distance = Math.Abs(row.Magnification - weaponMagnification);
            if (distance == 0)
                return row.Factor;
            if (distance < nearest)
            {
                factor = row.Factor;
                nearest = distance;
            }
        }
        return factor;
    }
}
