using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class TrainingCourseTests : WorldTest
{
    const int SnowCourse = 206;

    [Fact]
    public void A_course_that_a_better_grade_opens_is_new_until_the_player_looks()
    {
        using PackedContent content = CreateContent();
        TrainingManager training = CreateManager();
        Assert.Equal((false, false), (training.IsTrainingNotification, training.CheckCourseOpen(SnowCourse)));
        BecomeRookie();
        Assert.Equal((true, true), (training.IsTrainingNotification, training.CheckCourseOpen(SnowCourse)));
        Assert.Equal([SnowCourse], training.CheckNewCourse().Select(static course => course.ID));
        Assert.False(training.IsTrainingNotification);
    }

    /// <summary>The course stays unmarked even before the server has sent the player's courses again.</summary>
    [Fact]
    public void A_bought_course_is_not_marked_for_a_player_who_has_looked()
    {
        using PackedContent content = CreateContent();
        BecomeRookie();
        TrainingManager training = CreateManager();
        training.CourseGroupListfromServer.Add(SnowCourse);
        Assert.Empty(training.CheckNewCourse());
        Assert.False(CreateManager().IsTrainingNotification);
    }

    [Fact]
    public void Courses_seen_in_an_older_version_are_not_new()
    {
        using PackedContent content = CreateContent();
        BecomeRookie();
        Settings.Current.Set($"TRAINING_NEWCOURSE_{LoginData.Instance!.playerID}", (int)eMATCH_GRADE.ROOKIE);
        Assert.False(CreateManager().IsTrainingNotification);
    }

    static PackedContent CreateContent() => new(("tables/TRAINING_COURSE_OPEN_TABLE.csv",
        $"GROUP:int,GRADE:eMATCH_GRADE,OPEN_GOLD:int\n201,TRAINEE,0\n{SnowCourse},ROOKIE,1000\n202,STONE,1500\n"));

    static TrainingManager CreateManager()
    {
        var training = new TrainingManager();
        training.Parse();
        return training;
    }

    static void BecomeRookie() =>
        MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { allTimeBestGrade = eMATCH_GRADE.ROOKIE }, isUpdate: false);
}
