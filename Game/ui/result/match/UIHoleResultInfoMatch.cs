using System.Globalization;

namespace Plumefrolic;

/// <summary>
/// The state of the match, below the announcement of the hole's winner; in a play-off, the difference between the distances to the cup.
/// </summary>
public sealed class UIHoleResultInfoMatch : UIGameBase
{
    public Image mUserProfileImage;
    public Q4Text mUserName;
    public Lettering mScore;
    public SceneObject mRemark;
    public Q4Text mTextExtraTime;

    public static CPlayer? GolferOf(NetPlayer? player) => player is null ? null : CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey);

    public void Init(bool isExtraTime)
    {
        NetPlayer own = Room.OwnSide;
        UIUtil.ChangeSprite("Icons/", Golfers.GetSlotInfo(own.CharType)?.icon ?? "", mUserProfileImage);
        mUserName.text = own.DisplayName;
        mScore.Content = MatchModeManager.GetLeadText(own.mRoundingRecords.TotalMatchHoleRecord);
        mTextExtraTime.text = Matches.giveUpPlayerVexaKey is { } loser
            ? CTextData.GetText(loser == own.userVexaKey ? "MATCHPLAY_TEXT_041" : "MATCHPLAY_TEXT_040")
            : isExtraTime ? ExtraTimeText(own) : "";
        mRemark.Active = mTextExtraTime.text != "";
        IsActive = true;
    }

    /// <summary>For a lost ball, or one that wasn't played, the distance from its previous position.</summary>
    public static float DistanceLeft(CPlayer golfer) =>
        golfer.GetNetPlayer() is { IsPenaltyStroke: true } || golfer.m_bIsOBWater || golfer.IsBeforeShot()
            ? golfer.m_fHoleDistXZ
            : golfer.GetRemainDistance();

    static string ExtraTimeText(NetPlayer own)
    {
        Q4.GAME.Records records = own.mRoundingRecords.mRecords;
        if (records.GetLastHoleRecord() is { mHoleOut: true }) return CTextData.GetText("MATCHPLAY_TEXT_043");
        if (own.IsPenaltyStroke || records.HasLostBall(CTerrain.Instance.GetHoleIndex()) || GolferOf(own) is not { } golfer
            || GolferOf(Room.OtherSide) is not { } rival)
        {
            return CTextData.GetText("MATCHPLAY_TEXT_044");
        }
        CUnitManager units = Units;
        float difference = Q4IngameImageText.FloatRounding(MathF.Abs(Rounded(golfer) - Rounded(rival)), 1);
        string written = difference.ToString("0.0", CultureInfo.InvariantCulture);
        return CTextData.GetTextFormat("MATCHPLAY_TEXT_045", written, units.GetDistanceUnitString());

        float Rounded(CPlayer player) => Q4IngameImageText.FloatRounding(units.GetDistance(DistanceLeft(player)), 1);
    }
}
