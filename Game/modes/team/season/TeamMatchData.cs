namespace Plumefrolic;

/// <summary>The data of the player's season that is saved on the device. The fields are in the order of the file.</summary>
public sealed class TeamMatchData
{
    /// <summary>The season when the player last visited the team matches. It determines which courses and caddies have a bonus.</summary>
    public int SeasonId;

    /// <summary>The caddie that helps in the player's matches.</summary>
    public eCADDIE_TYPE SupportCaddie = eCADDIE_TYPE.NONE;

    /// <summary>The defending golfers: three each for par 5, par 4 and par 3.</summary>
    public List<eCHAR_TYPE> DefenseDeck = [];

    public eCADDIE_TYPE DefenseCaddie = eCADDIE_TYPE.NONE;
}
