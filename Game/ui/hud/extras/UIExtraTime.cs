using System.Collections;

namespace Plumefrolic;

/// <summary>Announces the play-off of a tied match, and explains its rules on request.</summary>
public sealed class UIExtraTime : UIGameBase
{
    const float TipSeconds = 3f;

    public SceneObject mOpenAnimation;
    public SceneObject mBirdPoint;
    public SceneObject mTrackGuide;
    public SceneObject mTag;
    public SceneObject mPuttItem;
    public SceneObject mUseItem;
    public SceneObject mSkill;

    readonly Dictionary<SceneObject, Routine> tipRoutines = [];

    public void InitAnimation(float delay)
    {
        mOpenAnimation.Active = false;
        StartRoutine(Open(delay));
    }

    IEnumerator Open(float delay)
    {
        yield return Wait.Seconds(delay);
        mOpenAnimation.Active = true;
        SoundManager.Instance?.PlayGameSE("SE_Play_Result_text05", 1f);
    }

    public void OnClickBirdPoint() => ShowTip(mBirdPoint);

    public void OnClickTrackGuide() => ShowTip(mTrackGuide);

    public void OnClickTag() => ShowTip(mTag);

    public void OnClickPuttItem() => ShowTip(mPuttItem);

    public void OnClickUseItem() => ShowTip(mUseItem);

    public void OnClickSkill() => ShowTip(mSkill);

    /// <summary>Each tip has its own timer, which restarts if the tip is requested again.</summary>
    void ShowTip(SceneObject tip)
    {
        tipRoutines.GetValueOrDefault(tip)?.Stop();
        tipRoutines[tip] = StartRoutine(ShowTemporarily(tip));
    }

    static IEnumerator ShowTemporarily(SceneObject tip)
    {
        tip.Active = true;
        yield return Wait.Seconds(TipSeconds);
        tip.Active = false;
    }
}
