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
        Q4.GAME.ShotRecord? lastShot = player.mRoundingRecords.mRecords.GetLastShotRecord();
        // If the last stroke was played with the other ball, it wasn't part of this turn.
        int savedSeconds = !isGiveUp && lastShot?.mBallIndex == golfer?.m_nShotBallIndex ? lastShot?.mRemainTime ?? 0 : 0;
        int totalSavedSeconds = player.mRoundingRecords.TotalShotRemainTime;
        focusFrame.Active = player == Room.m_tMyPlayer;
        teamNameText.text = player.DisplayName;
        if (golfer is not null) UIUtil.ShowGolferIcon(golfer.mCharType, profileImage);
        plusRemainTime.text = savedSeconds > 0 ? $"+{savedSeconds}" : "";
        totalRemaintime.SetNumber(totalSavedSeconds - savedSeconds, totalSavedSeconds, isMainPlayer: focusFrame.Active);
        totalRemaintime.StartManually();
    }
}
