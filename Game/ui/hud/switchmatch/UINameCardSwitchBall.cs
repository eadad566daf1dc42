using Q4.GAME;

namespace Plumefrolic;

/// <summary>A party's ball: its strokes on the hole, and in the end what they came to.</summary>
public sealed class UINameCardSwitchBall : Component
{
    static readonly Color UnderPar = Color.Parse("#8CF0C9");
    static readonly Color Par = Color.Parse("#FFF9EC");
    static readonly Color OverPar = Color.Parse("#FF8A6B");

    /// <summary>The ball is still in play.</summary>
    public SceneObject focusFrame;

    /// <summary>The next stroke on it is one's own.</summary>
    public SceneObject focusMyPlayer;
    public Q4Text curshotCountText;

    public void Refresh(GamePartyRecord record)
    {
        focusFrame.Active = !record.IsHoleOut;
        curshotCountText.text = record.IsHoleOut ? CUtil.GetScoreText(record.Score) : $"{record.ShotCount}";
        curshotCountText.Color = !record.IsHoleOut || record.Score == eSCORE.SCORE_PAR ? Par : record.Score < eSCORE.SCORE_PAR ? UnderPar : OverPar;
    }
}
