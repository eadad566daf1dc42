/*
 * Checks the login-streak event in the running client. One test compares the golfers drawn in the
 * lobby with the event manager's list, the other counts the ticked outfit pieces in the reward
 * popup. Both open their window through the window manager, let the inherited pilot run the client
 * for a second, and then read the live objects.
 */
using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class LoginDaysTests : ConnectedLobbyTest
{
    [Theory]
    [InlineData(1138, 640)]
    [InlineData(1500, 640)]
    [InlineData(800, 640)]
    public void Each_golfer_stands_above_its_own_days(int width, int height)
    {
        Screen.SetSize(width, height);
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.CONTINUE_LOGIN_EVENT_MAIN);
        pilot.WaitUntil("the golfers appear", static () => UIWindowManager.Instance.GetMenu<UIContinueLoginEventMain>() is not null);
        pilot.WaitSeconds(1f);
        List<UIContinueLoginGolfer> cards =
            UIWindowManager.Instance.GetMenu<UIContinueLoginEventMain>()!.Object.GetAllInChildren<UIContinueLoginGolfer>();
        // A golfer is looked up at the centre of his card and at 0.55 of the screen's height,
        // pixel 352 of 640. Order counts, and a spot without a golfer becomes NONE.
        IEnumerable<CPlayerOutGame?> shownGolfers = cards.Select(static card =>
            LobbyStage.Current!.FindGolferInRow(new Vector2(UISpace.GetCenterPixel(card.Rect).X, Screen.Height * 0.55f)));
        Assert.Equal(ContinueLoginEventManager.Instance.ParticipatingGolfers,
            shownGolfers.Select(static golfer => golfer?.mCharType ?? eCHAR_TYPE.NONE));
    }

    [Theory]
    [InlineData(6, 0)]
    [InlineData(7, 1)]
    [InlineData(20, 2)]
    public void Owned_pieces_of_the_outfit_are_ticked_off(byte loginDays, int ownedPieces)
    {
        // The made-up server answer has to be in place before the popup opens.
        ContinueLoginEventManager.Instance.SetContinueLoginEventInfoFromServer(
            new CONTINUE_LOGIN_USER_INFO { userState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS, nowCharType = eCHAR_TYPE.D02 },
            [new CONTINUE_LOGIN_CHAR_INFO { charType = eCHAR_TYPE.D02, charState = eCONTINUE_LOGIN_STATE.eCONTINUE_LOGIN_PROGRESS,
                bestLoginCount = loginDays }],
            TimeManager.Instance.GetCurrentTime());
        UIWindowManager.Instance!.ShowContinueLoginEventPopup(eCHAR_TYPE.D02);
        pilot.WaitSeconds(1f);
        UI_RewardItem[] outfitCells = UIWindowManager.Instance!.GetPopup<UIContinueLoginEventRewardPopup>()!.RewardCostumeRewardCells;
        Assert.Equal(ownedPieces, outfitCells.Count(static piece => piece.receivedMark is { Active: true }));
    }
}
