namespace Plumefrolic;

/// <summary>Lists the rewards of the whole way up, stop by stop.</summary>
public sealed class UITriModeRewardPopup : UIPopupBase
{
    public InfinityScrollView m_List;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_List.Show(Dome.GetStageList(), static stage => Dome.GetState(stage) == STAGE_STATE.CURRENT);
    }
}

public static class DomeWindows
{
    public static UIPopupBase? ShowTriModeRewardPopup(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupTriModeRewardInfo");

    public static UIPopupBase? ShowTriModeFriendListPopup(this UIWindowManager windows, IReadOnlyList<FriendInfo> friends) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_PopupTriModeFriendList", new Metadata { { "FriendList", friends } });
}
