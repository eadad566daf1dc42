namespace Plumefrolic;

/// <content>A rival of the league, met in a match.</content>
public sealed partial class NetAIPlayer
{
    /// <param name="playersGolfer">The player's golfer. If the rival has the same one, the next golfer is used.</param>
    public NetAIPlayer(SingleLeaguePlayer rival, eCHAR_TYPE playersGolfer) : this(GetGolfer(rival, playersGolfer), 1) =>
        Name = rival.TeamName;

    public static eCHAR_TYPE GetGolfer(SingleLeaguePlayer rival, eCHAR_TYPE playersGolfer) =>
        (HouseKey.GetGolfer(rival.userVexaKey) ?? eCHAR_TYPE.D01) is var golfer && golfer != playersGolfer
        ? golfer : golfer < eCHAR_TYPE.D04 ? golfer + 1 : eCHAR_TYPE.D01;
}
