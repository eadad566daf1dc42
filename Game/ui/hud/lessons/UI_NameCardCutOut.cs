using static Plumefrolic.UI_CutOutProgressSlot;

namespace Plumefrolic;

/// <summary>The card of a round with a required score: the number of strokes left to pass the hole.</summary>
public sealed class UI_NameCardCutOut : UINameCardGroupBase
{
    public UI_CutOutProgressSlot progressSlot;
    public SceneObject m_ProgressInfo;
    public SceneObject m_GameOver;

    int maxStrokes = -1;
    List<UI_CutOutProgressSlot> progressSlotList = [];

    public override void Init() => Refresh(force: true);

    public override void Refresh(bool force)
    {
        SetShotSlot();
        SetProgressUI();
    }

    void SetShotSlot()
    {
        int strokes = GetMaxStrokes(Terrain.GetParNumber(),
            (Room.CurGameRule as GameRuleHoleCut)?.CheckScore ?? eSCORE.SCORE_BIRDIE);
        if (strokes == maxStrokes) return;
        maxStrokes = strokes;
        progressSlotList = UIUtil.CreateGameObject<UI_CutOutProgressSlot>(progressSlot.Object, strokes);
        for (int i = 0; i < strokes; i++) progressSlotList[i].SetText(i + 1);
    }

    /// <summary>Called at the start of a hole, and when the ball has stopped.</summary>
    public void SetProgressUI()
    {
        int stroke = CPlayerManager.MyPlayerInstance()?.GetHoleShotCount() ?? 1;
        m_GameOver.Active = stroke > maxStrokes;
        m_ProgressInfo.Active = !m_GameOver.Active;
        for (int i = 0; i < progressSlotList.Count; i++)
            progressSlotList[i].SetUI(i < stroke - 1 ? HOLE_PROGRESS.END
                : i == stroke - 1 ? HOLE_PROGRESS.PROGRESSING : HOLE_PROGRESS.STANDBY);
    }

    /// <summary>The highest number of strokes that passes the hole.</summary>
    public static int GetMaxStrokes(int par, eSCORE worstScore)
    {
        int strokes = 1;
        while (strokes < par * 2 && CUtil.GetScore(strokes + 1, par) <= worstScore) strokes++;
        return strokes;
    }
}
