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
        m_CourseName.text = CStageData.Instance.GetStage((uint)stage) is { } course ? TeamMatchStages.NameOf(course) : "";
        TeamMatchSimulationData own = Team("BLUE_USERINFO"), other = Team("RED_USERINFO");
        List<TeamMatchManager.SimulationData> blue = Holes("BLUE_SIMULATOR_INFO_KEY"), red = Holes("RED_SIMULATOR_INFO_KEY");
        m_BlueProfile.SetInit(own.UserInfo);
        m_RedProfile.SetInit(other.UserInfo);
        Stand(m_BlueCharacter, blue[0].PlayDeckInfo, PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR);
        Stand(m_RedCharacter, red[0].PlayDeckInfo, PLAYERANIMATION.PA_LOBBY_MATCH_FIGHTING_APPEAR02);
        SimulateHoles(own, other, [.. blue.Zip(red, static (ours, theirs) => new[] { ours, theirs }).SelectMany(static hole => hole)]);
        StartRoutine(OnStartGame());

        TeamMatchSimulationData Team(string key) =>
            new() { UserInfo = metadata.Get(key, new TeamMatchUserInfo()), StageIndex = (uint)stage };

        List<TeamMatchManager.SimulationData> Holes(string key) => metadata.Get<List<TeamMatchManager.SimulationData>>(key) ?? [];
    }

    static void Stand(UI_CharacterRenderTexture place, PLAY_DECK_INFO golfer, PLAYERANIMATION greeting)
    {
        place.Show(golfer);
        place.ShowDriver(golfer);
        if (place.Golfer is { } shown && shown.HasAnimation(greeting)) shown.PlayAnimation(greeting, crossfade: false, replay: true);
    }

    /// <summary>
    /// The teams alternate in the list, so that both play a hole on the same course. The simulation continues if this menu closes.
    /// </summary>
    void SimulateHoles(TeamMatchSimulationData own, TeamMatchSimulationData other, TeamMatchManager.SimulationData[] holes)
    {
        int played = 0;
        TeamMatches.OnSimulatorAsync(holes, hole =>
        {
            (played++ % 2 == 0 ? own : other).ShotDatas.Add(hole);
            if (this != null) m_Progress.Value = (float)played / holes.Length;
        }, () =>
        {
            TeamMatchLocalSaveData match = TeamMatchSaves.SaveData;
            (match.BlueData, match.RedData, match.PlayHoleCount) = (own, other, 0);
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
