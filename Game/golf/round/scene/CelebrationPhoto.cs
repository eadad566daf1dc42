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
        moment = golfer.m_bMyPlayer && !Room.IsBuiltInTutorialMode ? CCaptureTiming.Instance.ChooseTiming(movement) : null;
    }

    /// <summary>A movement that has led on to its loop is as good as over.</summary>
    public void Step()
    {
        if (taken || moment is not { } share || golfer.AnimationLength <= 0f) return;
        if (golfer.IsAnimatorPlayingAnimation(movement) && golfer.AnimationTime < share * golfer.AnimationLength) return;
        taken = true;
        if (AlbumManager.Instance.CheckWritable()) Take();
    }

    void Take()
    {
        PhotoData photo = Describe();
        WorldPhoto.Request(picture => AlbumManager.Instance.SavePhoto(photo, picture));
    }

    PhotoData Describe()
    {
        CTerrain terrain = CTerrain.Instance;
        return new PhotoData
        {
            type = ePHOTO_TYPE.SCORE,
            course = CLoadingUIData.Instance.GetLoadingUIData(CEngine.Instance!.m_tSceneName[..3]).mapName,
            hole = terrain.GetHoleNumber(),
            tee = (byte)terrain.GetTeeNumber(),
            mode = Room.CurGameModeInString,
            date = Clock.Now,
            holeScore = golfer.GetCurHoleScore(),
            isChipIn = golfer.m_bShotResultIsChipIn,
            isNew = true,
        };
    }
}
