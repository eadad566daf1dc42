/*
 * Holds one fixed sheet of five holes against many tasks, without an engine or a golfer. QuestData
 * carries the demand as type, value, count and hole, TaskSheet carries the round and whether it is
 * over, and ActTasks.IsDone compares them.
 */
using Q4.GAME;
using static Plumefrolic.eQUEST_TYPE;
using Record = Q4.GAME.Record;

namespace Plumefrolic.Tests;

/// <summary>How a score sheet fulfils the tasks of an act.</summary>
public sealed class ActTaskTests
{
    /// <summary>Birdie, par, par, bogey, birdie. The second hole is a short one.</summary>
    static RoundingRecord CreateFiveHoles()
    {
        // The two counts differ, so a mix-up of skills found and used would show.
        var round = new RoundingRecord { mSkillGetCount = 2, mSkillUseCount = 1 };
        sbyte[] scores = [-1, 0, 0, 1, -1];
        for (byte hole = 1; hole <= scores.Length; hole++)
        {
            // The par 3 has no fairway to hit, so 2 of 4 holes make 50 per cent. Greens are
            // reached on 4 of 5, or 80. The distances 1 to 5 average 3.
            round.mRecords.PushHoleRecord(new Record
            {
                mHole = hole, mPar = (byte)(hole == 2 ? 3 : 4), mScore = scores[hole - 1], mHoleOut = true, mPerfectCount = 1,
                mNiceCount = 1, mParOn = hole != 4,
                mFairwayOn = hole is 1 or 3, mDistanceToGreen = hole,
            });
        }
        return round;
    }

    /// <summary>
    /// Hole 0 means the whole round. Five perfect and five nice shots give 5 for impact value 1 and
    /// 10 for value 2.
    /// </summary>
    [Theory]
    [InlineData(HOLE_SCORE, -1, 2, 0, true)]
    [InlineData(HOLE_SCORE, -1, 3, 0, false)]
    [InlineData(HOLE_SCORE, -1, 1, 5, true)]
    [InlineData(HOLE_SCORE, -1, 1, 4, false)]
    [InlineData(CONTINUE_HOLE_SCORE, 0, 3, 0, true)]
    [InlineData(CONTINUE_HOLE_SCORE, 0, 4, 0, false)]
    [InlineData(IMPACT_SHOT, 1, 5, 0, true)]
    [InlineData(IMPACT_SHOT, 1, 6, 0, false)]
    [InlineData(IMPACT_SHOT, 2, 10, 0, true)]
    [InlineData(ROUND_SCORE, -1, 1, 0, true)]
    [InlineData(ROUND_SCORE, -2, 1, 0, false)]
    [InlineData(PAR_ON, 80, 1, 0, true)]
    [InlineData(FAIRWAY, 50, 1, 0, true)]
    [InlineData(FAIRWAY, 51, 1, 0, false)]
    [InlineData(NEAR_PIN, 3, 1, 0, true)]
    [InlineData(NEAR_PIN, 2, 1, 0, false)]
    [InlineData(SPOT_POINT_CLEAR, 0, 2, 0, true)]
    [InlineData(SKILL_USE, 0, 2, 0, false)]
    public void A_round_does_a_task_or_not(eQUEST_TYPE type, int value, int count, uint hole, bool isDone)
    {
        var task = new QuestData { mType = type, mValue = value, mCount = count, mHole = hole };
        Assert.Equal(isDone, ActTasks.IsDone(task, new TaskSheet(CreateFiveHoles(), IsOver: true)));
    }

    /// <summary>
    /// The value stays 0, which the total of -1 would meet, so only the unfinished round refuses
    /// the task.
    /// </summary>
    [Fact]
    public void A_good_score_counts_when_the_round_is_over() =>
        Assert.False(ActTasks.IsDone(new QuestData { mType = ROUND_SCORE }, new TaskSheet(CreateFiveHoles(), IsOver: false)));
}
