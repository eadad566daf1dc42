using Q4.GAME;

namespace Plumefrolic;

/// <content>A rival of the league, met in a match.</content>
public sealed partial class NetAIPlayer
{
    public NetAIPlayer(SingleLeaguePlayer rival) : this(LeagueRival.GolferOf(rival.userVexaKey) ?? eCHAR_TYPE.D01, 1) => Name = rival.TeamName;
}
