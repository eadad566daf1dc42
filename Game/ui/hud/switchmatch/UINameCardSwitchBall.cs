using Q4.GAME;

namespace Plumefrolic;

/// <summary>A party's ball: its strokes on the hole, and finally the result.</summary>
public sealed class UINameCardSwitchBall : Component
{
    static readonly Color UnderParColor = Color.Parse("#8CF0C9");
    static readonly Color ParColor = Color.Parse("#FFF9EC");
    static readonly Color OverParColor = Color.Parse("#FF8A6B");

    /// <summary>Shown while the ball is in play.</summary>
    public SceneObject focusFrame;

    /// <summary>Shown if the player plays the next stroke with this ball.</summary>
    public SceneObject focusMyPlayer;
    public UIStrokeCount m_sStrokes;
    public Q4Text m_sHoleResult;

    public void Refresh(GamePartyRecord record)
    {
        focusFrame.Active = m_sStrokes.Object.Active = !record.IsHoleOut;
        m_sHoleResult.Object.Active = record.IsHoleOut;
        if (!record.IsHoleOut)
        {
            m_sStrokes.Show(record.ShotCount);
            return;
        }
        m_sHoleResult.text = CUtil.GetScoreText(record.Score);
        m_sHoleResult.Color = record.Score < eSCORE.SCORE_PAR ? UnderParColor : record.Score == eSCORE.SCORE_PAR ? ParColor : OverParColor;
    }
}
