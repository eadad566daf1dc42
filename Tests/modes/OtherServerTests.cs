using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>On somebody else's server the player is the same, but has another team.</summary>
public sealed class OtherServerTests : WorldTest
{
    /// <summary>
    /// Else he would hear at his first tee there that his team has been stronger, and not that it now plays the whole week.
    /// </summary>
    [Fact]
    public void What_a_player_has_seen_and_reached_at_home_counts_nowhere_else()
    {
        var invitational = new OpenInvitationalManager();
        invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO
        {
            info = new() { courseId = 1, nextSeasonStartTime = new DateTime(2026, 5, 4).DBTIMESTAMP() },
        });
        Assert.Equal((true, 1), Play(eRESULT.LOSE));
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        Assert.Equal((true, 1), Play(eRESULT.LOSE));
        Play(eRESULT.WINNER);
        WebDefine.InitAutoURL("");
        Assert.Equal((false, 2), Play(eRESULT.LOSE));

        (bool IsWelcomed, int Lost) Play(eRESULT match)
        {
            MatchModeManager.CountResult(match);
            return (invitational.WelcomeToWeek(), MatchModeManager.LosingStreak);
        }
    }

    /// <summary>It has yet to come far enough.</summary>
    [Fact]
    public void A_new_team_elsewhere_has_been_to_no_team_matches()
    {
        WebDefine.InitAutoURL("http://127.0.0.1:10004/"); // the game's own server announces itself, as a friend's does
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        Assert.True(TeamMatchManager.IsModeOpen());
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        Assert.False(TeamMatchManager.IsModeOpen());
    }

    /// <summary>On one of them the server runs, and the other one finds it elsewhere.</summary>
    [Fact]
    public void What_the_account_knows_counts_on_both_machines_of_a_player()
    {
        DataLoadManager.Instance.LoadData();
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        ToldNotes.Take(new Dictionary<string, string>
        {
            ["told-trainingGrade"] = "3", ["told-CUSTOMModeOpenTEAMMATCH_MAIN"] = "True",
            ["told-trainingGrade_elsewhere"] = "1", // by its former name, and outdated
        });
        Assert.Equal(("3", true), (ToldNotes.Get(TrainingManager.GradeNote), TeamMatchManager.IsModeOpen()));
    }

    /// <summary>No server is there to hear it.</summary>
    [Fact]
    public void What_the_account_has_not_heard_yet_is_newer_than_what_it_keeps()
    {
        ToldNotes.Set(TrainingManager.GradeNote, "1");
        ToldNotes.Set("guide_story", "1");
        ToldNotes.Forget("guide_story");
        ToldNotes.Take(new Dictionary<string, string> { ["told-trainingGrade"] = "", ["told-guide_story"] = "1" });
        Assert.Equal(("1", ""), (ToldNotes.Get(TrainingManager.GradeNote), ToldNotes.Get("guide_story")));
    }

    /// <summary>The account had never heard of it, and has been told at the next login.</summary>
    [Fact]
    public void What_another_machine_has_changed_since_is_newer_than_what_was_chosen_here_without_a_line()
    {
        DataLoadManager.Instance.LoadData();
        LoginData.Instance.teamName = "Larks";
        ToldNotes.Set(TrainingManager.GradeNote, "3");
        ToldNotes.Take(new Dictionary<string, string>());
        ToldNotes.Take(new Dictionary<string, string> { ["told-trainingGrade"] = "1" });
        Assert.Equal("1", ToldNotes.Get(TrainingManager.GradeNote));
    }

    /// <summary>
    /// The other one still knows what the old team has heard, and would tell the account so. Or the line breaks before he hears that he is
    /// somebody new.
    /// </summary>
    [Theory]
    [InlineData("Wrens", "second")]
    [InlineData("", "")]
    public void Who_has_begun_anew_is_told_everything_again_on_each_of_his_machines(string name, string team)
    {
        DataLoadManager.Instance.LoadData();
        LoginData.Instance.teamName = "Larks";
        ToldNotes.Take(new Dictionary<string, string> { ["told-team"] = "first", ["told-trainingGrade"] = "1" });
        RoomManager.SetAutoPlaying(eTOTAL_GAME_MODE.LEAGUE, value: true);
        ToldNotes.Take(new Dictionary<string, string>()); // a server that has lost its notes gets them back
        Assert.Equal(("1", true), (ToldNotes.Get(TrainingManager.GradeNote), RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE)));
        LoginData.Instance.teamName = name;
        ToldNotes.Take(new Dictionary<string, string> { ["told-team"] = team, ["told-guide_story"] = "1" });
        Assert.Equal(("", "1"), (ToldNotes.Get(TrainingManager.GradeNote), ToldNotes.Get("guide_story")));
        Assert.False(RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE)); // nobody plays his rounds for him
    }
}
