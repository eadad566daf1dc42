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

    public static CPlayer? GetGolfer(NetPlayer? player) => player is null ? null : CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey);

    public void Init(bool isExtraTime)
    {
        NetPlayer ownPlayer = Room.OwnSide;
        UIUtil.ChangeSprite("Icons/", Golfers.GetSlotInfo(ownPlayer.CharType)?.icon ?? "", mUserProfileImage);
        mUserName.text = ownPlayer.DisplayName;
        mScore.Content = MatchModeManager.GetLeadText(ownPlayer.mRoundingRecords.TotalMatchHoleRecord);
        mTextExtraTime.text = Matches.giveUpPlayerVexaKey is { } loser
            ? CTextData.GetText(loser == ownPlayer.userVexaKey ? "MATCHPLAY_TEXT_041" : "MATCHPLAY_TEXT_040")
            : isExtraTime ? GetExtraTimeText(ownPlayer) : "";
        mRemark.Active = mTextExtraTime.text != "";
        IsActive = true;
    }

    /// <summary>For a lost ball, or one that wasn't played, the distance from its previous position.</summary>
    public static float GetDistanceToHole(CPlayer golfer) =>
        golfer.GetNetPlayer() is { IsPenaltyStroke: true } || golfer.m_bIsOBWater || golfer.IsBeforeShot()
            ? golfer.m_fHoleDistXZ
            : golfer.GetRemainDistance();

    static string GetExtraTimeText(NetPlayer ownPlayer)
    {
        Q4.GAME.Records records = ownPlayer.mRoundingRecords.mRecords;
        if (records.GetLastHoleRecord() is { mHoleOut: true }) return CTextData.GetText("MATCHPLAY_TEXT_043");
        if (ownPlayer.IsPenaltyStroke || records.HasLostBall(Terrain.GetHoleIndex()) || GetGolfer(ownPlayer) is not { } golfer
            || GetGolfer(Room.OtherSide) is not { } rival)
        {
            return CTextData.GetText("MATCHPLAY_TEXT_044");
        }
        CUnitManager units = DistanceUnits;
        float difference = Q4IngameImageText.FloatRounding(MathF.Abs(GetRoundedDistance(golfer) - GetRoundedDistance(rival)), 1);
        string distanceText = difference.ToString("0.0", CultureInfo.InvariantCulture);
        return CTextData.GetTextFormat("MATCHPLAY_TEXT_045", distanceText, units.GetDistanceUnitString());

        float GetRoundedDistance(CPlayer player) => Q4IngameImageText.FloatRounding(units.GetDistance(GetDistanceToHole(player)), 1);
    }
}
