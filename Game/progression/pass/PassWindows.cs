namespace Plumefrolic;

public static class PassWindows
{
    public static UIPopupBase? ShowBirdiePassMissionPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_BIRDIEPASS_MISSION");

    public static UIPopupBase? ShowBirdiePassLevelJumpPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_BIRDIEPASS_PASS");

    public static UIPopupBase? ShowBirdiePassSelectPackage(this UIWindowManager windows, BirdiePassRewardData reward) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_POPUP_BIRDIEPASS_CARDSELECT", new Metadata { { "reward", reward } });
}
