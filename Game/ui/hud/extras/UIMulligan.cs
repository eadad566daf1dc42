namespace Plumefrolic;

/// <summary>Takes back the last stroke, if the round allows it.</summary>
public sealed class UIMulligan : UIGameBase
{
    public override bool IsActive
    {
        get => base.IsActive;
        set =>
            base.IsActive = value && Room.IsMulliganAble && !Room.IsMatchRule && Room.m_tMyPlayer.mRoundingRecords.mRecords.EnableMulligan()
            && Golfer is { CanTakeBack: true };
    }

    public void MulliganButtonAction()
    {
        if (Golfer is { m_bMyPlayer: true } golfer) golfer.PlayMulligan();
    }
}
