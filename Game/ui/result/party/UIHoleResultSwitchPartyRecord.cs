using Q4.GAME;

namespace Plumefrolic;

/// <summary>One of a party's balls on the last hole: its strokes, and what they are called.</summary>
public sealed class UIHoleResultSwitchPartyRecord : Component
{
    public UIScoreCell shotCountText;
    public Q4Text resultImage;

    public void SetPartyRecord(GamePartyRecord? ball)
    {
        Object.Active = ball is not null;
        if (ball?.shotRecord.GetLastHoleRecord() is not { } hole)
        {
            shotCountText.Write("-");
            resultImage.text = "";
            return;
        }
        shotCountText.WriteScore(hole.mShotCount, hole.mScore);
        string name = hole.mHoleOut ? CUtil.ScoreKey(CUtil.GetScore(hole.mShotCount, hole.mPar)) : "SWITCH_PICKED_UP";
        resultImage.text = CTextData.GetText(name);
    }
}
