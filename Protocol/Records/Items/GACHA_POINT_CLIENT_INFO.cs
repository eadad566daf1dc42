namespace NetMessage;

/// <summary>Gacha point mileage as the client receives it: the base record plus the reward cycle.</summary>
public class GACHA_POINT_CLIENT_INFO : GACHA_POINT_INFO
{
    public int rewardCycle;
}
