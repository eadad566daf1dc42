using Engine;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Plays the mini game of the patch screen, without waiting for a download.</summary>
sealed class DownloadMiniGame : Scenario
{
    public override string Name => "waiting";

    public override string Summary => "the mini game that can be played during a download";

    public override string Run(GamePilot pilot)
    {
        CommonSteps.StartProgram(pilot);
        pilot.WaitUntil("the lobby is there", static () => CSceneMgr.Instance.IsSceneDemo());
        pilot.WaitSeconds(1f);
        SceneObject screen = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch")!.Create();
        screen.Get<AssetBundleDownloader>()!.Enabled = false;
        PatchMiniGame game = screen.GetInChildren<PatchMiniGame>(includeHidden: true)!;
        game.Object.Active = true;
        pilot.WaitSeconds(0.5f);
        pilot.TakePicture("aim");
        ReadHelp(pilot, screen);
        for (int shot = 0; shot < 3; shot++)
        {
            pilot.WaitSilently("the ball lies ready", () => game.GetState() == PatchMiniGame.STATE.AIM);
            pilot.Press(Key.Space);
            pilot.WaitSilently("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble()
                && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime() + 0.05f);
            pilot.TakePicture("gauge");
            pilot.Press(Key.Space);
            pilot.WaitSilently("the ball flies", () => game.GetState() == PatchMiniGame.STATE.SHOT);
            pilot.WaitSeconds(0.4f);
            pilot.TakePicture("flight");
            pilot.WaitSilently("the ball lands", () => game.GetState() == PatchMiniGame.STATE.SHOTEND);
            pilot.TakePicture("landed");
        }
        game.DownloadEnd();
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("end");
        pilot.Tap("PatchGameEnd");
        pilot.WaitSilently("the mini game ends", () => game.GetState() == PatchMiniGame.STATE.END);
        return game.m_sShotCountText.text;
    }

    static void ReadHelp(GamePilot pilot, SceneObject screen)
    {
        screen.Get<AssetBundleDownloader>()!.patchModeInfoObject.Active = true;
        pilot.WaitSeconds(0.2f);
        pilot.Tap("PatchHelp");
        pilot.WaitSeconds(0.2f);
        pilot.TakePicture("help");
        pilot.Tap("PatchHelpBack");
        pilot.WaitSeconds(0.2f);
        pilot.TakePicture("last-page");
        pilot.Tap("PatchHelpClose");
    }
}
