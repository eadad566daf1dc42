using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TrainingCourseTests : WorldTest
{
    const int Snow = 206;

    [Fact]
    public void A_course_that_a_better_grade_opens_is_new_until_the_player_looks()
    {
        using PackedContent content = Courses();
        TrainingManager training = Parsed();
        Assert.Equal((false, false), (training.IsTrainingNotification, training.CheckCourseOpen(Snow)));
        BecomeRookie();
        Assert.Equal((true, true), (training.IsTrainingNotification, training.CheckCourseOpen(Snow)));
        Assert.Equal([Snow], training.CheckNewCourse().Select(static course => course.ID));
        Assert.False(training.IsTrainingNotification);
    }

    /// <summary>Not even before the server has told again what is the player's own.</summary>
    [Fact]
    public void A_course_that_was_bought_calls_nobody_who_has_looked()
    {
        using PackedContent content = Courses();
        BecomeRookie();
        TrainingManager training = Parsed();
        training.CourseGroupListfromServer.Add(Snow);
        Assert.Empty(training.CheckNewCourse());
        Assert.False(Parsed().IsTrainingNotification);
    }

    [Fact]
    public void What_an_older_game_has_shown_on_this_machine_is_not_new()
    {
        using PackedContent content = Courses();
        BecomeRookie();
        Settings.Current.Set($"TRAINING_NEWCOURSE_{LoginData.Instance!.playerID}", (int)eMATCH_GRADE.ROOKIE);
        Assert.False(Parsed().IsTrainingNotification);
    }

    static PackedContent Courses() => new(("tables/TRAINING_COURSE_OPEN_TABLE.csv",
        $"GROUP:int,GRADE:eMATCH_GRADE,OPEN_GOLD:int\n201,TRAINEE,0\n{Snow},ROOKIE,1000\n202,STONE,1500\n"));

    static TrainingManager Parsed()
    {
        var training = new TrainingManager();
        training.Parse();
        return training;
    }

    static void BecomeRookie() =>
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { allTimeBestGrade = eMATCH_GRADE.ROOKIE }, isUpdate: false);
}
