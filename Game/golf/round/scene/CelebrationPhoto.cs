namespace Plumefrolic;

/// <summary>Takes one photo of the player's golfer celebrating a hole, at the best moment of the animation.</summary>
sealed class CelebrationPhoto
{
    readonly CPlayer golfer;
    readonly PLAYERANIMATION animation;
    readonly float? photoFraction;
    bool isTaken;

    public CelebrationPhoto(CPlayer golfer, PLAYERANIMATION animation)
    {
        (this.golfer, this.animation) = (golfer, animation);
        // a lesson may start anywhere on a hole, so its score means nothing
        bool counts = golfer.m_bMyPlayer && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode;
        photoFraction = counts && IsSpecial(golfer) ? CCaptureTiming.Instance.ChooseTiming(animation) : null;
    }

    /// <summary>An eagle or better, or a ball holed from off the green for par or better.</summary>
    static bool IsSpecial(CPlayer golfer) =>
        golfer.GetCurHoleScore() is var score && (score <= eSCORE.SCORE_EAGLE || score <= eSCORE.SCORE_PAR && golfer.m_bShotResultIsChipIn);

    /// <summary>Also takes the photo if the animation has already changed to its loop.</summary>
    public void Update()
    {
        if (isTaken || photoFraction is not { } fraction || golfer.AnimationLength <= 0f) return;
        if (golfer.IsAnimatorPlayingAnimation(animation) && golfer.AnimationTime < fraction * golfer.AnimationLength) return;
        isTaken = true;
        RoundPhoto.Take(
            new PhotoData { type = ePHOTO_TYPE.SCORE, holeScore = golfer.GetCurHoleScore(), isChipIn = golfer.m_bShotResultIsChipIn });
    }
}
