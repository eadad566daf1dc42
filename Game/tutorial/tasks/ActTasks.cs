using Q4.GAME;
using static Plumefrolic.eQUEST_TYPE;

namespace Plumefrolic;

/// <summary>
/// The condition for each kind of task. Every check uses the whole score sheet: strokes that were taken back don't count, and nothing is
/// lost if a round is continued on another day. A new kind only needs another line here.
/// </summary>
public static class ActTasks
{
    const int MinFairwayPar = 4;

    static readonly Dictionary<eQUEST_TYPE, Func<QuestData, TaskSheet, bool>> Checks = new()
    {
        [ROOT] = static (task, _) => task.mlstChildQuest.Count > 0,
        [HOLE_SCORE] = static (task, sheet) => sheet.GetHoles(task).Count(hole => hole.mScore <= task.mValue) >= task.mCount,
        [CONTINUE_HOLE_SCORE] = static (task, sheet) => GetLongestStreak(sheet.GetHoles(task), task.mValue) >= task.mCount,
        [IMPACT_SHOT] = static (task, sheet) =>
            sheet.GetHolesAndCurrent(task).Sum(hole => CountShots((eIMPACT_ZONE)task.mValue, hole)) >= task.mCount,
        [BIRD_POINT] = static (task, sheet) => sheet.Round.TotalBirdPoint >= task.mValue,
        [RESULT_SHOT] = static (task, sheet) => (eSHOT_COMPENSATION)task.mValue == eSHOT_COMPENSATION.CHIPIN
            ? sheet.GetHoles(task).Any(static hole => hole.mChipIn) : sheet.GetHoles(task).Any(HasLongPutt),
        [SPOT_POINT_CLEAR] = static (task, sheet) => sheet.Round.mSkillGetCount >= task.mCount,
        [SKILL_USE] = static (task, sheet) => task.mValue == 0 ? sheet.Round.mSkillUseCount >= task.mCount : Quests.HasHappened(task),
        [CHECK_SCORE] = static (task, sheet) => sheet.GetHoles(task).Any() && Room.Players.Any(other => other.userVexaKey == task.mValue),
        [RANK] = static (task, sheet) => sheet.IsOver && sheet.Round.TotalHoleInRecord >= task.mValue,
        [ROUND_SCORE] = static (task, sheet) => sheet.IsOver && sheet.Round.TotalScore <= task.mValue,
        [TEAM_RANK] = static (task, sheet) => sheet.IsOver && (IsTeamAhead(sheet.Round.TotalScore) ? 1 : 2) <= task.mValue,
        [NEAR_PIN] = static (task, sheet) => sheet.IsOver && (int)sheet.Holes.Average(static hole => hole.mDistanceToGreen) <= task.mValue,
        [PAR_ON] = static (task, sheet) => sheet.IsOver && sheet.GetPercentage(static hole => hole.mParOn, static _ => true) >= task.mValue,
        [FAIRWAY] = static (task, sheet) =>
            sheet.IsOver && sheet.GetPercentage(static hole => hole.mFairwayOn, static hole => hole.mPar >= MinFairwayPar) >= task.mValue,
        [ROUND_EQUIP] = static (task, sheet) => sheet.IsOver && IsWorn(task.mValue),
        [ACT_QUEST_CLEAR] = static (task, _) => Story.CountClearedTasks(task) >= task.mValue,
        [OB] = HasHappened,
        [SKILL_CANCEL] = HasHappened,
        [START_SHOT] = HasHappened,
        [READY_SHOT] = HasHappened,
        [SPOT_POINT_FAIL] = HasHappened,
        [SPOT_POINT_TOUCH_FAIL] = HasHappened,
        [POWER_SHOT_USE] = HasHappened,
        [POWER_SHOT_FAIL] = HasHappened,
        [BALL_STOP] = HasHappened,
    };

    /// <summary>Whether tasks of this kind can be checked in rounds.</summary>
    public static bool CanCheck(eQUEST_TYPE type) => Checks.ContainsKey(type);

    public static bool IsDone(QuestData task, TaskSheet sheet) =>
        Checks.TryGetValue(task.mType, out var check) && CountsInStory(task) && HasGolfer(task) && check(task, sheet);

    /// <summary>Only rounds of the story and practice rounds have tasks, and both belong to the story mode.</summary>
    static bool CountsInStory(QuestData task) => task.mMode is GAME_MODE.STORY or GAME_MODE.MAX;

    static bool HasGolfer(QuestData task) =>
        task.mChar == eCHAR_TYPE.ALL || Room.m_tMyPlayer.GetPlayDeckInfo().Any(golfer => golfer.charType == task.mChar);

    /// <summary>The score sheet doesn't contain it, but <see cref="QuestManager"/> has recorded it.</summary>
    static bool HasHappened(QuestData task, TaskSheet sheet) => Quests.HasHappened(task);

    /// <summary>Whether a putt that counts as long was holed.</summary>
    static bool HasLongPutt(Record hole) => hole.mPutt10 + hole.mPutt100 > 0;

    static int GetLongestStreak(IEnumerable<Record> holes, int maxScore)
    {
        int streak = 0, longest = 0;
        foreach (Record hole in holes)
        {
            streak = hole.mScore <= maxScore ? streak + 1 : 0;
            longest = Math.Max(longest, streak);
        }
        return longest;
    }

    /// <summary>The number of shots with this impact or a better one. Nearly perfect shots are recorded as perfect.</summary>
    static int CountShots(eIMPACT_ZONE worstZone, Record hole) => hole.mPerfectCount
        + (worstZone >= eIMPACT_ZONE.NICE ? hole.mNiceCount : 0) + (worstZone >= eIMPACT_ZONE.GOOD ? hole.mGoodCount : 0);

    static bool IsTeamAhead(int ownScore)
    {
        int otherScore = 0;
        foreach (NetAIPlayer rival in Room.Players.OfType<NetAIPlayer>())
        {
            if (rival.IsAlly) ownScore += rival.mRoundingRecords.TotalScore;
            else otherScore += rival.mRoundingRecords.TotalScore;
        }
        return ownScore <= otherScore;
    }

    /// <summary>Whether one of the round's golfers, or the team's leader, wears the item.</summary>
    static bool IsWorn(int itemId) =>
        Room.m_tMyPlayer.GetPlayDeckInfo().Select(static golfer => golfer.charType).Append(Golfers.m_leaderCharacter)
        .Any(golfer => Inventory.GetEquipItems(golfer).Keys.Any(type => Inventory.GetEquipItemTableID(golfer, type) == itemId));
}
