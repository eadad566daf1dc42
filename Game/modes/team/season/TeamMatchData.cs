namespace Plumefrolic;

/// <summary>What the device remembers of the player's season. It is saved in this order.</summary>
public sealed class TeamMatchData
{
    /// <summary>The season in which the player was last at team matches. The courses' and caddies' turns go by it.</summary>
    public int SeasonId;

    /// <summary>The caddie that helps in the player's matches.</summary>
    public eCADDIE_TYPE SupportCaddie = eCADDIE_TYPE.NONE;

    /// <summary>Who defends on par 5, par 4 and par 3: three each.</summary>
    public List<eCHAR_TYPE> DefenseDeck = [];

    public eCADDIE_TYPE DefenseCaddie = eCADDIE_TYPE.NONE;
}
