using NetMessage;

namespace Plumefrolic.Tests;

public sealed class PracticeMenuTests : ConnectedLobbyTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Practice_starts_once_the_server_has_sent_caddies_and_items_and_not_if_it_refuses(bool isRefused)
    {
        UIWindowManager.Instance!.ChangeMenu(eMENU_MODE.PRACTICE);
        pilot.WaitUntil("the courses are there", static () => UIWindowManager.Instance!.CurrentMenuBase is UIMenuPractice);
        pilot.WaitSeconds(1f);
        ((UIMenuPractice)UIWindowManager.Instance.CurrentMenuBase!).courseSlotArray[0].CourseButtonAction();
        Assert.False(CEngine.Instance!.IsInGamePacketState());
        var refusal = new sGAME_ANS_CADDIE_INFO { err = (ushort)eNETWORK_ERROR_MSG.NERR_AUTHFAILED };
        if (isRefused) CNetwork.Instance.PushBackRcvPacket(refusal, Interface.SESSION_TYPE.GAME);
        pilot.Step(10);
        Assert.Equal(!isRefused, CEngine.Instance.IsInGamePacketState());
    }
}
