/*
 * Plays the fades, dissolves and result text that go with a sequence's events. RunScreenEffects
 * runs once per frame after the events, walks the timetable's effects from m_nCurScreenEffectIndex
 * and hands those that are due to Play. BeginSequence sets the index back to 0.
 */
namespace Plumefrolic;

/// <content>The full-screen effects of a sequence.</content>
public sealed partial class CameraDirection
{
    int m_nCurScreenEffectIndex;

    /// <summary>Cinematic scenes have their own effects.</summary>
    void RunScreenEffects()
    {
        if (!IsPlayingCameraDirection || Golfer?.IsCinemaState() == true) return;
        while (m_nCurScreenEffectIndex < timetable.Effects.Length)
        {
            EventScreenEffect next = timetable.Effects[m_nCurScreenEffectIndex];
            // An effect that is not due, or whose event has no known time yet, holds back all that
            // follow it, so the table must be in order of time.
            if (!m_sEventTimeDictionary.TryGetValue(next.Event, out float time) || m_fCurTime < time + next.OffsetTime) return;
            // Moved on before playing, so an effect that Play passes over is not tried again.
            m_nCurScreenEffectIndex++;
            Play(next);
        }
    }

    void Play(EventScreenEffect effect)
    {
        if (Round is not { } round) return;
        switch (effect.ScreenEffect)
        {
            case SCREENEFFECTTYPE.FADEOUT:
                round.StartScreenFadeOut(effect.EffectTime);
                break;
            case SCREENEFFECTTYPE.FADEIN:
                SceneMainGame.StartScreenFadeIn(effect.EffectTime);
                if (CurEvent == EVENTTYPE.HOLEIN_DIRECTIONEND) RoundCamera.EndCeremony();
                break;
            case SCREENEFFECTTYPE.DISSOLVE:
                SceneMainGame.StartScreenDissolve(effect.EffectTime);
                break;
            case SCREENEFFECTTYPE.IMPACTRESULTTEXT when shot?.Takeover is null && Golfer is { } golfer && !golfer.IsPutting():
                // the ball hardly moved, and the result has its own text
                if (golfer.PlayerState > PLAYERSTATE.PS_SHOT && !Room.IsNearPinGame) break;
                round.StartImpactResultText(golfer.GetImpactZone());
                break;
        }
    }
}
