using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LoginDaysTests : ConnectedLobby
{
    [Theory]
    [InlineData(1138, 640)]
    [InlineData(1500, 640)]
    [InlineData(800, 640)]
    public void Each_golfer_stands_above_its_own_days(int width, int height)
    {
        Screen.Report(width, height);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CONTINUE_LOGIN_EVENT_MAIN);
        pilot.Until("the golfers wait", static () => UIWindowManager.Instance.GetMenu<UIContinueLoginEventMain>() is not null);
        pilot.Seconds(1f);
        List<UIContinueLoginGolfer> cards = UIWindowManager.Instance.GetMenu<UIContinueLoginEventMain>()!.Object.GetAllBelow<UIContinueLoginGolfer>();
        IEnumerable<CPlayerOutGame?> golfers = cards.Select(static card =>
            LobbyStage.Current!.FindCompany(new Vector2(UISpace.MiddleOf(card.Rect).X, Screen.Height * 0.55f)));
        Assert.Equal(ContinueLoginEventManager.Instance.Golfers, golfers.Select(static golfer => golfer?.mCharType ?? eCHAR_TYPE.NONE));
    }
}
