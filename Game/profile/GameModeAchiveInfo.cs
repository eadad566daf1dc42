namespace Plumefrolic;

/// <summary>How far a player has come in the modes that have grades, named as the server's pages name it.</summary>
public sealed class GameModeAchiveInfo
{
    /// <summary>Of all golfers together.</summary>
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
