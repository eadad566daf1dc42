namespace Plumefrolic;

/// <summary>Photographs the own golfer's joy over a hole at the best moment of its movement, once.</summary>
sealed class CelebrationPhoto
{
    readonly CPlayer golfer;
    readonly PLAYERANIMATION movement;
    readonly float? moment;
    bool taken;

    public CelebrationPhoto(CPlayer golfer, PLAYERANIMATION movement)
    {
        (this.golfer, this.movement) = (golfer, movement);
        // a lesson begins anywhere, so its strokes are no score
        bool counts = golfer.m_bMyPlayer && !Room.IsBuiltInTutorialMode && !Room.IsGameTipMode;
        moment = counts ? CCaptureTiming.Instance.ChooseTiming(movement) : null;
    }

    /// <summary>A movement that has led on to its loop is as good as over.</summary>
    public void Step()
    {
        if (taken || moment is not { } share || golfer.AnimationLength <= 0f) return;
        if (golfer.IsAnimatorPlayingAnimation(movement) && golfer.AnimationTime < share * golfer.AnimationLength) return;
        taken = true;
        RoundPhoto.Take(
            new PhotoData { type = ePHOTO_TYPE.SCORE, holeScore = golfer.GetCurHoleScore(), isChipIn = golfer.m_bShotResultIsChipIn });
    }
}
