namespace Plumefrolic;

/// <summary>A player who switches to another ball, with the seconds saved by the last stroke.</summary>
public sealed class UISwitchPlayer : Component
{
    public SceneObject focusFrame;
    public Image profileImage;
    public Q4Text teamNameText;
    public Q4Text plusRemainTime;
    public UISlidingNumber totalRemaintime;

    /// <param name="isGiveUp">Whether the party has given up the hole, so that no time was saved.</param>
    public void Show(NetPlayer player, bool isGiveUp)
    {
        CPlayer? golfer = CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey);
        Q4.GAME.ShotRecord? last = player.mRoundingRecords.mRecords.GetLastShotRecord();
        // If the last stroke was played with the other ball, it wasn't part of this turn.
        int bonus = !isGiveUp && last?.mBallIndex == golfer?.m_nShotBallIndex ? last?.mRemainTime ?? 0 : 0;
        int total = player.mRoundingRecords.TotalShotRemainTime;
        focusFrame.Active = player == Room.m_tMyPlayer;
        teamNameText.text = player.DisplayName;
        if (golfer is not null) UIUtil.ShowGolferIcon(golfer.mCharType, profileImage);
        plusRemainTime.text = bonus > 0 ? $"+{bonus}" : "";
        totalRemaintime.SetNumber(total - bonus, total, isMainPlayer: focusFrame.Active);
        totalRemaintime.StartManually();
    }
}
