namespace Plumefrolic;

/// <summary>Takes one photo of the player's golfer celebrating a hole, at the best moment of the animation.</summary>
sealed class CelebrationPhoto
{
    readonly CPlayer golfer;
    readonly PLAYERANIMATION movement;
    readonly float? moment;
    bool taken;

    public CelebrationPhoto(CPlayer golfer, PLAYERANIMATION movement)
    {
        (this.golfer, this.movement) = (golfer, movement);
        // a lesson may start anywhere on a hole, so its score means nothing
        bool counts = golfer.m_bMyPlayer && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode;
        moment = counts ? CCaptureTiming.Instance.ChooseTiming(movement) : null;
    }

    /// <summary>Also takes the photo if the animation has already changed to its loop.</summary>
    public void Step()
    {
        if (taken || moment is not { } fraction || golfer.AnimationLength <= 0f) return;
        if (golfer.IsAnimatorPlayingAnimation(movement) && golfer.AnimationTime < fraction * golfer.AnimationLength) return;
        taken = true;
        RoundPhoto.Take(
            new PhotoData { type = ePHOTO_TYPE.SCORE, holeScore = golfer.GetCurHoleScore(), isChipIn = golfer.m_bShotResultIsChipIn });
    }
}
