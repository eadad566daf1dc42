using System.Collections;

namespace Plumefrolic;

/// <content>A new grade is photographed while the golfer is glad of it.</content>
public sealed partial class UIRoundResultMatch
{
    const PLAYERANIMATION Joy = PLAYERANIMATION.PA_SUBRESULT_HAPPY;

    /// <summary>Null where there is nothing new to photograph, or nothing more.</summary>
    PhotoData? gradePhoto;

    /// <summary>The server may tell of the new grade before or after the golfer's gesture has begun.</summary>
    void AwaitJoy()
    {
        if (!IsActive || MatchPoints is null || Matches is not { mMatchInfo: { } now, mPreviousMatchInfo: { } before }
            || now.grade <= before.grade) return;
        gradePhoto = new PhotoData { type = ePHOTO_TYPE.GRADEUP, matchGrade = now.grade, matchGradeLevel = now.gradeLevel };
        if (CCaptureTiming.Instance.ChooseTiming(Joy) is { } share) StartRoutine(PhotographJoy(share));
    }

    /// <param name="share">Of the gesture, at which it makes a good picture.</param>
    IEnumerator PhotographJoy(float share)
    {
        yield return Wait.Until(() => Golfer is { } golfer && golfer.IsAnimatorPlayingAnimation(Joy)
            && golfer.AnimationTime >= share * golfer.AnimationLength);
        TakeGradePhoto();
    }

    /// <summary>If the gesture is cut short, the photo is taken all the same.</summary>
    void TakeGradePhoto()
    {
        if (gradePhoto is not { } photo) return;
        gradePhoto = null;
        RoundPhoto.Take(photo);
    }
}
