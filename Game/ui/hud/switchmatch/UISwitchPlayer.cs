namespace Plumefrolic;

/// <summary>A player who goes to another ball, and the seconds that the last stroke has saved.</summary>
public sealed class UISwitchPlayer : Component
{
    public SceneObject focusFrame;
    public Image profileImage;
    public Q4Text teamNameText;
    public Q4Text plusRemainTime;
    public UISlidingNumber totalRemaintime;

    /// <param name="isGiveUp">Then nothing was saved.</param>
    public void Show(NetPlayer player, bool isGiveUp)
    {
        int bonus = isGiveUp ? 0 : player.mRoundingRecords.mRecords.GetLastShotRecord()?.mRemainTime ?? 0;
        int total = player.mRoundingRecords.TotalShotRemainTime;
        focusFrame.Active = player == Room.m_tMyPlayer;
        teamNameText.text = player.ShownName;
        if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey) is { } golfer) UIUtil.ShowGolferIcon(golfer.mCharType, profileImage);
        plusRemainTime.text = bonus > 0 ? $"+{bonus}" : "";
        totalRemaintime.SetNumber(total - bonus, total, isMainPlayer: focusFrame.Active);
        totalRemaintime.StartManually();
    }
}
