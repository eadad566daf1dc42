using System.Collections;

namespace Plumefrolic;

/// <summary>What presents have brought on is told when the player has done with them.</summary>
static class LateNews
{
    /// <summary>A window is open that tells of it when it closes.</summary>
    public static bool Waits => UIWindowManager.Instance is { } windows
        && (windows.GetPopup<UI_EventManagePopup>() is not null || windows.GetPopup<UI_Mail>() is not null);

    public static void Tell() => CEngine.Instance?.StartRoutine(TellWhenClosed());

    static IEnumerator TellWhenClosed()
    {
        yield return null;
        if (UIWindowManager.Instance?.CurrentMenu == eMENU_MODE.LOBBY) ConditionPackageManager.Instance.CheckShowConditionPackage();
        MissionManager.Instance.ResumeCompletePopup();
    }
}
