using System.Collections;

namespace Plumefrolic;

/// <content>Takes a photo of the golfer celebrating a new grade.</content>
public sealed partial class UIRoundResultMatch
{
    const PLAYERANIMATION JoyAnimation = PLAYERANIMATION.PA_SUBRESULT_HAPPY;

    /// <summary>Null if there is no new grade, or if the photo has been taken.</summary>
    PhotoData? gradePhoto;

    /// <summary>
    /// Schedules the photo. The server's message about the new grade may arrive before or after the start of the golfer's gesture.
    /// </summary>
    void PrepareGradePhoto()
    {
        if (!IsActive || MatchPoints is null || Matches is not { mMatchInfo: { } now, mPreviousMatchInfo: { } before }
            || now.grade <= before.grade) return;
        gradePhoto = new PhotoData { type = ePHOTO_TYPE.GRADEUP, matchGrade = now.grade, matchGradeLevel = now.gradeLevel };
        if (CCaptureTiming.Instance.ChooseTiming(JoyAnimation) is { } fraction) StartRoutine(PhotographJoy(fraction));
    }

    /// <param name="fraction">The point in the gesture for the photo, as a share of its length.</param>
    IEnumerator PhotographJoy(float fraction)
    {
        yield return Wait.Until(() => Golfer is { } golfer && golfer.IsAnimatorPlayingAnimation(JoyAnimation)
            && golfer.AnimationTime >= fraction * golfer.AnimationLength);
        TakeGradePhoto();
    }

    /// <summary>Takes the photo, even if the gesture is interrupted.</summary>
    void TakeGradePhoto()
    {
        if (gradePhoto is not { } photo) return;
        gradePhoto = null;
        RoundPhoto.Take(photo);
    }
}
