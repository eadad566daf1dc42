namespace Plumefrolic;

/// <summary>A player's progress in the modes with grades. The names are those of the server's answer.</summary>
public sealed class GameModeAchiveInfo
{
    /// <summary>The level of all golfers together.</summary>
    public int teamLevel;

    public matchInfo match = new();
    public teamRankInfo teamRank = new();
    public singleLeagueInfo singleLeague = new();

    public sealed class matchInfo
    {
        public int totalSeasonBestLP;

        /// <summary>An <see cref="eMATCH_GRADE"/>; INVALID for none yet.</summary>
        public int totalSeasonBestGrade = (int)eMATCH_GRADE.INVALID;

        public int totalMatchCnt;
        public int totalMatchWinCnt;
        public int totalMatchDrawCnt;
    }

    public sealed class teamRankInfo
    {
        public int bestRank;
        public int bestLadderPoint;
        public int totalPlayCnt;
        public int totalWinCnt;
        public int totalLoseCnt;
    }

    public sealed class singleLeagueInfo
    {
        public int maxDivisionIndex;
        public int totalRegularWinCnt;
    }
}
