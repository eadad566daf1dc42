using Engine;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The mini game on the screen that downloads new content.</summary>
public sealed class PatchMiniGameTests : ConnectedLobbyTest
{
    [Fact]
    public void Keys_answer_the_topmost_question()
    {
        SceneObject screen = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch")!.Create();
        screen.Get<AssetBundleDownloader>()!.Enabled = false;
        PatchMiniGame game = screen.GetInChildren<PatchMiniGame>(includeHidden: true)!;
        game.Object.Active = true;
        pilot.WaitSeconds(0.2f);
        Loop.RequestClose();
        pilot.WaitSeconds(0.5f);
        pilot.Press(Key.Space);
        game.DownloadEnd();
        pilot.Press(Key.Enter);
        Assert.Equal(PatchMiniGame.STATE.AIM, game.GetState());
        pilot.Press(Key.Back);
        pilot.WaitUntil("the question is gone", static () => !UIWindowManager.Instance!.ExistPopup);
        pilot.Press(Key.Enter);
        Assert.Equal(PatchMiniGame.STATE.END, game.GetState());
    }

    [Fact]
    public void The_mini_game_pauses_below_the_retry_question()
    {
        AssetBundleDownloader screen =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch")!.Create().Get<AssetBundleDownloader>()!;
        screen.Enabled = false;
        screen.m_patchMiniGame.Object.Active = true;
        foreach (bool isAsked in (bool[])[true, false])
        {
            screen.errorMessage.Active = isAsked;
            pilot.WaitSeconds(0.2f);
            pilot.Press(Key.Space);
            Assert.Equal(isAsked ? PatchMiniGame.STATE.AIM : PatchMiniGame.STATE.GAUGE, screen.m_patchMiniGame.GetState());
        }
    }
}
