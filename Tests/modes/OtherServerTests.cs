using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>On another person's server, the player is the same, but has another team.</summary>
public sealed class OtherServerTests : WorldTest
{
    /// <summary>
    /// Otherwise, a player would read at the first tee there that the team used to be stronger, and not that it now plays for the whole
    /// week.
    /// </summary>
    [Fact]
    public void Progress_at_home_does_not_count_on_another_server()
    {
        var invitational = new OpenInvitationalManager();
        invitational.OnGameAnsOpenInvitationalInfo(new sGAME_ANS_OPENINVITATIONAL_INFO
        {
            info = new() { courseId = 1, nextSeasonStartTime = new DateTime(2026, 5, 4).DBTIMESTAMP() },
        });
        Assert.Equal((true, 1), PlayMatchAndBeginWeek(eRESULT.LOSE));
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        Assert.Equal((true, 1), PlayMatchAndBeginWeek(eRESULT.LOSE));
        PlayMatchAndBeginWeek(eRESULT.WINNER);
        WebDefine.InitAutoURL("");
        Assert.Equal((false, 2), PlayMatchAndBeginWeek(eRESULT.LOSE));

        (bool IsWelcomed, int Lost) PlayMatchAndBeginWeek(eRESULT result)
        {
            MatchModeManager.UpdateLosingStreak(result);
            return (invitational.BeginWeek(), MatchModeManager.LosingStreak);
        }
    }

    /// <summary>The team on the other server hasn't come far enough yet.</summary>
    [Fact]
    public void A_new_team_elsewhere_has_never_seen_team_matches()
    {
        WebDefine.InitAutoURL("http://127.0.0.1:10004/"); // the game's own server announces itself in the same way as a friend's
        ModeLevelChecker.SetOpen(eMENU_MODE.TEAMMATCH_MAIN);
        Assert.True(TeamMatchManager.IsModeOpen());
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        Assert.False(TeamMatchManager.IsModeOpen());
    }

    /// <summary>The server runs on one of them, and the other finds it at a different address.</summary>
    [Fact]
    public void The_accounts_progress_counts_on_both_of_a_players_machines()
    {
        DataLoadManager.Instance.LoadData();
        WebDefine.InitAutoURL("http://192.0.2.7:10003/");
        AccountNotes.Merge(new Dictionary<string, string>
        {
            ["told-trainingGrade"] = "3", ["told-CUSTOMModeOpenTEAMMATCH_MAIN"] = "True",
            ["told-trainingGrade_elsewhere"] = "1", // under its former name, and outdated
        });
        Assert.Equal(("3", true), (AccountNotes.Get(TrainingManager.SeenGradeKey), TeamMatchManager.IsModeOpen()));
    }

    /// <summary>There is no server to receive it.</summary>
    [Fact]
    public void Unsent_changes_are_newer_than_the_accounts_copy()
    {
        AccountNotes.Set(TrainingManager.SeenGradeKey, "1");
        AccountNotes.Set("guide_story", "1");
        AccountNotes.Delete("guide_story");
        AccountNotes.Merge(new Dictionary<string, string> { ["told-trainingGrade"] = "", ["told-guide_story"] = "1" });
        Assert.Equal(("1", ""), (AccountNotes.Get(TrainingManager.SeenGradeKey), AccountNotes.Get("guide_story")));
    }

    /// <summary>The account didn't know the choice yet, and receives it at the next login.</summary>
    [Fact]
    public void Changes_made_on_another_machine_override_earlier_offline_choices()
    {
        DataLoadManager.Instance.LoadData();
        LoginData.Instance.teamName = "Larks";
        AccountNotes.Set(TrainingManager.SeenGradeKey, "3");
        AccountNotes.Merge(new Dictionary<string, string>());
        AccountNotes.Merge(new Dictionary<string, string> { ["told-trainingGrade"] = "1" });
        Assert.Equal("1", AccountNotes.Get(TrainingManager.SeenGradeKey));
    }

    /// <summary>
    /// The other device still knows what the old team has been told, and would send it to the account. Or the connection breaks before this
    /// device hears about the new team.
    /// </summary>
    [Theory]
    [InlineData("Wrens", "second")]
    [InlineData("", "")]
    public void A_player_who_starts_over_sees_everything_explained_again_on_each_machine(string name, string team)
    {
        DataLoadManager.Instance.LoadData();
        LoginData.Instance.teamName = "Larks";
        AccountNotes.Merge(new Dictionary<string, string> { ["told-team"] = "first", ["told-trainingGrade"] = "1" });
        RoomManager.SetAutoPlaying(eTOTAL_GAME_MODE.LEAGUE, value: true);
        AccountNotes.Merge(new Dictionary<string, string>()); // a server that has lost its notes gets them back
        Assert.Equal(("1", true), (AccountNotes.Get(TrainingManager.SeenGradeKey), RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE)));
        LoginData.Instance.teamName = name;
        AccountNotes.Merge(new Dictionary<string, string> { ["told-team"] = team, ["told-guide_story"] = "1" });
        Assert.Equal(("", "1"), (AccountNotes.Get(TrainingManager.SeenGradeKey), AccountNotes.Get("guide_story")));
        Assert.False(RoomManager.IsAutoPlaying(eTOTAL_GAME_MODE.LEAGUE)); // automatic play is off for the new team
    }
}
