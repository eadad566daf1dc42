/*
 * Plays the drawn numbers one after the other and then closes itself. ShowStartQuestBingoResult
 * puts the numbers into the metadata, and OnEnter reads them and starts SpinWheel. The normal
 * effect doubles as the flag that the wheel has finished: until it is active, OnClose does
 * nothing. The draw is already settled, so this window only displays it.
 */
using System.Collections;

namespace Plumefrolic;

/// <summary>Turns the wheel once for each number that was drawn. Can't be closed while the wheel turns.</summary>
public sealed class UI_StartQuestBingoRouletteResult : UIPopupBase
{
    const float ROULETTE_SPEED = 600f; // degrees a second
    const float ROULETTE_16_POS = -10f;
    const float ROULETTE_TICK_POS = 22.6f;
    const int NumberCount = 16;
    const float NumberInterval = 0.3f;

    /// <summary>The numbers that have been shown so far.</summary>
    public Lettering[] m_ResultNumberText;
    public SceneObject[] m_Numbers;
    public SceneObject m_Roulette;
    public SceneObject m_RouletteRotationEffect;
    public SceneObject m_RouletteNormalEffect;

    public override bool TouchBackButtonClose() => m_RouletteNormalEffect.Active;

    public override void OnClose()
    {
        if (TouchBackButtonClose()) base.OnClose();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        foreach (SceneObject number in m_Numbers) number.Active = false;
        (m_RouletteRotationEffect.Active, m_RouletteNormalEffect.Active) = (true, false);
        // Without metadata the list is empty, so the wheel doesn't turn and the window closes
        // after a second.
        StartRoutine(SpinWheel(metadata?.Get<IReadOnlyList<int>>("bingoNumberList") ?? []));
    }

    /// <summary>The wheel's angle when a number is at the top.</summary>
    public static float GetStopAngle(int number) => (NumberCount - number) * -ROULETTE_TICK_POS + ROULETTE_16_POS;

    IEnumerator SpinWheel(IReadOnlyList<int> numbers)
    {
        for (int i = 0; i < numbers.Count && i < m_Numbers.Length; i++)
        {
            // Angles run downwards from 0. Number 16 stops at -10 - 360 = -370 degrees, and number
            // 1 at 15 * -22.6 - 10 - 360 = -709, which takes about 1.2 seconds at 600 degrees a
            // second.
            float stopAngle = GetStopAngle(numbers[i]) - 360f; // at least one full turn
            float lastTickAngle = 0f;
            for (float angle = 0f; angle > stopAngle; angle -= ROULETTE_SPEED * Clock.Delta)
            {
                SetWheelAngle(angle);
                // Plays at most one tick per frame, even if a slow frame passes several numbers.
                if (lastTickAngle - angle >= ROULETTE_TICK_POS)
                {
                    lastTickAngle = angle;
                    SoundManager.Instance?.PlayGameSE("SE_UI_event_count_01", 1f);
                }
                yield return null;
            }
            // The loop ends at or beyond the stop, depending on the frame time, so the exact angle
            // is set here.
            SetWheelAngle(stopAngle);
            SoundManager.Instance?.PlayGameSE("SE_UI_event_result_01", 1f);
            m_ResultNumberText[i].Content = $"{numbers[i]}";
            m_Numbers[i].Active = true;
            // The pause only separates numbers, so none follows the last one.
            if (i < numbers.Count - 1) yield return Wait.Seconds(NumberInterval);
        }
        (m_RouletteRotationEffect.Active, m_RouletteNormalEffect.Active) = (false, true);
        yield return Wait.Seconds(1f);
        // Works only because the normal effect was switched on above; before that, OnClose would
        // ignore the call.
        OnClose();
    }

    void SetWheelAngle(float angle) => m_Roulette.Transform.LocalRotation = Engine.Turn.FromEuler(0f, 0f, angle);
}

static class BingoWindows
{
    /// <summary>
    /// The key must match the one that OnEnter reads. The list's order is the order of the turns.
    /// </summary>
    public static void ShowStartQuestBingoResult(this UIWindowManager windows, IReadOnlyList<int> bingoNumberList) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_Bingo_Roulette", new Metadata { { "bingoNumberList", bingoNumberList } });
}
