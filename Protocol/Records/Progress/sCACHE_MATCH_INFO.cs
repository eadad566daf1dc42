namespace NetMessage;

/// <summary>
/// The player's state in the ranked match modes: grade, ladder points, streaks, season bests, the switch-match figures and the
/// match box.
/// </summary>
public class sCACHE_MATCH_INFO
{
    public eMATCH_GRADE grade;
    public byte gradeLevel;
    public byte scalp; // scalps within the level
    public ushort ladderPoint;
    public ushort winningStreak;
    public DBTIMESTAMP lastPlayTime = new(); // last ranked match
    public int totalWin;
    public byte loseRewardIdx; // index of the losing-streak reward
    public ushort bestWinningStreak;
    public ushort seasonBestLadderPoint;
    public eMATCH_GRADE bestGrade;
    public byte bestGradeLevel;
    public byte bestScalp;
    public ushort gradeRewardProgress;
    public ushort allTimeGradeRewardProgress;
    public ushort allTimeBestLadderPoint;
    public eMATCH_GRADE allTimeBestGrade;
    public byte allTimeBestGradeLevel;
    public ushort totalSeasonBestLP; // best ladder points over all seasons
    public eMATCH_GRADE totalSeasonBestGrade; // best grade over all seasons
    public long lastestMatchingUser; // account key of the last opponent
    public int seasonWinCount;
    public ushort switchMatchLp; // switch-match ladder points
    public DBTIMESTAMP switchMatchLastPlayTime = new();
    public int switchMatchTotalWin;
    public ushort switchMatchWinningStreak;
    public ushort switchMatchBestWinningStreak;
    public DBTIMESTAMP lastHoleInOneBoxGainTime = new();
    public eMATCH_BOX_TYPE matchBoxType;
    public byte matchBoxLevel;
    public ushort matchBoxCoin;
    public ushort matchBoxCoinGauge;
    public DBTIMESTAMP matchBoxCoinLastChargedTime = new();
}
