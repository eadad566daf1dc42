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
        // a tap-in for par is cheered like one for birdie, but photos of it would soon fill the album
        bool isOrdinary = animation == PLAYERANIMATION.PA_PUTTERSHORT_SUCCESS && golfer.GetCurHoleScore() >= eSCORE.SCORE_PAR;
        photoFraction = counts && !isOrdinary ? CCaptureTiming.Instance.ChooseTiming(animation) : null;
    }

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
