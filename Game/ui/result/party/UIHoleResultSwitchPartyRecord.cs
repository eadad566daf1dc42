using Q4.GAME;

namespace Plumefrolic;

/// <summary>One of a party's balls on the last hole, with its strokes and the name of its score.</summary>
public sealed class UIHoleResultSwitchPartyRecord : Component
{
    public UIScoreCell shotCountText;
    public Lettering resultImage;

    /// <summary>Shown for a ball that was picked up.</summary>
    public SceneObject scoreNone;

    public void SetPartyRecord(GamePartyRecord? ball)
    {
        Object.Active = ball is not null;
        Record? hole = ball?.shotRecord.GetLastHoleRecord();
        scoreNone.Active = hole is { mHoleOut: false };
        resultImage.Content = hole is { mHoleOut: true }
            ? CTextData.GetText(CUtil.GetScoreKey(CUtil.GetScore(hole.mShotCount, hole.mPar))).ToUpperInvariant() : "";
        if (hole is null) shotCountText.Write("-");
        else shotCountText.WriteScore(hole.mShotCount, hole.mPar, hole.mHoleOut);
    }
}
