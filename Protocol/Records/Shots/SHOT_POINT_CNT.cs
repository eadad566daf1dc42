namespace NetMessage;

/// <summary>How often one shot compensation (bird point kind) occurred in a round, reported with match rewards.</summary>
public class SHOT_POINT_CNT
{
    public eSHOT_COMPENSATION type;
    public byte cnt;
}
