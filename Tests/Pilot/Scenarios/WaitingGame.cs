/*
 * Plays the patch screen's mini game from a screen it makes itself in the lobby, with the
 * downloader switched off. Fly first lets ReadHelp page through the help, then takes three shots
 * by following the game's states from AIM over SHOT to SHOTEND. At last it reports the end of a
 * download by hand and returns the shot count that the screen shows.
 */
using Engine;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Plays the mini game of the patch screen, without waiting for a download.</summary>
sealed class WaitingGame : Scenario
{
    public override string Name => "waiting";

    public override string Summary => "the mini game that can be played during a download";

    public override string Fly(GamePilot pilot)
    {
        Newcomer.Open(pilot);
        pilot.Until("the lobby is there", static () => CSceneMgr.Instance.IsSceneDemo());
        pilot.Seconds(1f);
        SceneObject screen = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch")!.Make();
        // Switched off before any frame passes here, so that the screen doesn't begin to download.
        // ReadHelp can still reach the component.
        screen.Get<AssetBundleDownloader>()!.Enabled = false;
        // The search has to include hidden objects, as the game is only made active on the next
        // line.
        PatchMiniGame game = screen.GetInChildren<PatchMiniGame>(hidden: true)!;
        game.Object.Active = true;
        pilot.Seconds(0.5f);
        pilot.Picture("aim");
        ReadHelp(pilot, screen);
        for (int shot = 0; shot < 3; shot++)
        {
            pilot.Wait("the ball lies ready", () => game.GetState() == PatchMiniGame.STATE.AIM);
            pilot.Press(Key.Space);
            // The first press starts the gauge and the second strikes, so it waits until the
            // cursor is at most 0.05 before its impact time is reached.
            pilot.Wait("the cursor is back", static () => CGauge.Instance.IsGaugeShotAble()
                && CGauge.Instance.GetCursorTime() <= CGauge.GetBarGaugeImpactTime() + 0.05f);
            pilot.Picture("gauge");
            pilot.Press(Key.Space);
            pilot.Wait("the ball flies", () => game.GetState() == PatchMiniGame.STATE.SHOT);
            pilot.Seconds(0.4f);
            pilot.Picture("flight");
            pilot.Wait("the ball lands", () => game.GetState() == PatchMiniGame.STATE.SHOTEND);
            pilot.Picture("landed");
        }
        // No download runs that could end, so the game is told so here; only then is its end
        // button tapped.
        game.DownloadEnd();
        pilot.Seconds(0.3f);
        pilot.Picture("end");
        pilot.Tap("PatchGameEnd");
        pilot.Wait("the mini game ends", () => game.GetState() == PatchMiniGame.STATE.END);
        return game.m_sShotCountText.text;
    }

    static void ReadHelp(GamePilot pilot, SceneObject screen)
    {
        // The downloader is off, so the help's object is made active by hand before its button is
        // tapped.
        screen.Get<AssetBundleDownloader>()!.patchModeInfoObject.Active = true;
        pilot.Seconds(0.2f);
        pilot.Tap("PatchHelp");
        pilot.Seconds(0.2f);
        pilot.Picture("help");
        pilot.Tap("PatchHelpBack");
        pilot.Seconds(0.2f);
        pilot.Picture("last-page");
        pilot.Tap("PatchHelpClose");
    }
}
