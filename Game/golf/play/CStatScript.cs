namespace Plumefrolic;

public sealed class CStatScript : Singleton<CStatScript>
{
    /// <summary>The only row of the table.</summary>
    public CStat m_sStat = new();

    protected override void OnInstance()
    {
        List<CStat> rows = BinaryParser.StartLoadData<CStat>("STAT_FACTOR_data");
        if (rows.Count > 0)
        {
            m_sStat = rows[0];
            return;
        }
        Log.Error("STAT_FACTOR_data has no row: the gauge has no zones.");
        CEngine.Quit();
    }
}
