using System.Collections;

namespace Plumefrolic;

/// <summary>Shows both teams while the holes are simulated, and then starts the broadcast.</summary>
public sealed class UI_TeamMatchInGameReady : UIMenuBase
{
    /// <summary>Long enough to be looked at.</summary>
    const float MinDuration = 3f;

    public UI_CharacterRenderTexture m_BlueCharacter;
    public UI_CharacterRenderTexture m_RedCharacter;
    public UI_TeamMatchInGame_Profile m_BlueProfile;
    public UI_TeamMatchInGame_Profile m_RedProfile;
    public Q4Text m_CourseName;
    public Slider m_Progress;

    bool m_IsSimulatorComplete;

    protected override bool ShowsStage => false;

    /// <param name="metadata">Contains the stage, both teams, and the data for simulating each hole.</param>
    public override void OnEnter(Metadata? metadata)
    {
        ShowsTopbarOnEnter = enableBackButtonTouchClose = false;
        base.OnEnter(metadata);
        if (metadata is null) return;
        int stage = metadata.Get("STAGE_KEY", 0);
        m_CourseName.text = CStageData.Instance.GetStage((uint)stage) is { } course ? TeamMatchStages.GetCourseName(course) : "";
        TeamMatchSimulationData ownTeam = CreateTeam("BLUE_USERINFO"), opponent = CreateTeam("RED_USERINFO");
        List<TeamMatchManager.SimulationData> blueHoles = GetHoles("BLUE_SIMULATOR_INFO_KEY"),
            redHoles = GetHoles("RED_SIMULATOR_INFO_KEY");
        m_BlueProfile.SetInit(ownTeam.UserInfo);
        m_RedProfile.SetInit(opponent.UserInfo);
        ShowGolfer(m_BlueCharacter, blueHoles[0].PlayDeckInfo, PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR);
        ShowGolfer(m_RedCharacter, redHoles[0].PlayDeckInfo, PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
        SimulateHoles(ownTeam, opponent,
            [.. blueHoles.Zip(redHoles, static (ours, theirs) => new[] { ours, theirs }).SelectMany(static hole => hole)]);
        StartRoutine(OnStartGame());

        TeamMatchSimulationData CreateTeam(string key) =>
            new() { UserInfo = metadata.Get(key, new TeamMatchUserInfo()), StageIndex = (uint)stage };

        List<TeamMatchManager.SimulationData> GetHoles(string key) => metadata.Get<List<TeamMatchManager.SimulationData>>(key) ?? [];
    }

    static void ShowGolfer(UI_CharacterRenderTexture picture, PLAY_DECK_INFO golfer, PLAYERANIMATION greeting)
    {
        picture.Show(golfer);
        picture.ShowDriver(golfer);
        if (picture.Golfer is { } model && model.HasAnimation(greeting)) model.PlayAnimation(greeting, crossfade: false, replay: true);
    }

    /// <summary>
    /// The teams alternate in the list, so that both play a hole on the same course. The simulation continues if this menu closes.
    /// </summary>
    void SimulateHoles(TeamMatchSimulationData ownTeam, TeamMatchSimulationData opponent, TeamMatchManager.SimulationData[] holes)
    {
        int simulatedCount = 0;
        TeamMatches.OnSimulatorAsync(holes, hole =>
        {
            (simulatedCount++ % 2 == 0 ? ownTeam : opponent).ShotDatas.Add(hole);
            if (this != null) m_Progress.Value = (float)simulatedCount / holes.Length;
        }, () =>
        {
            TeamMatchLocalSaveData match = TeamMatchSaves.SaveData;
            (match.BlueData, match.RedData, match.PlayHoleCount) = (ownTeam, opponent, 0);
            match.ContinueType = TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME;
            TeamMatchSaves.Save();
            m_IsSimulatorComplete = true;
        });
    }

    IEnumerator OnStartGame()
    {
        yield return Wait.Seconds(MinDuration);
        while (!m_IsSimulatorComplete) yield return null;
        UIWindowManager.Instance?.ShowTeamRankIngame(TeamMatchSaves.SaveData);
    }

    /// <summary>A match that has begun can't be left here.</summary>
    public override bool OnTouchBackButton() => false;
}
