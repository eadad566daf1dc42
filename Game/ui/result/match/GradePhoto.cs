namespace Plumefrolic;

/// <summary>Photographs the golfer who has reached a new grade.</summary>
static class GradePhoto
{
    public static void Take(sCACHE_MATCH_INFO info)
    {
        if (!AlbumManager.Instance.CheckWritable()) return;
        var photo = new PhotoData
        {
            type = ePHOTO_TYPE.GRADEUP,
            course = CLoadingUIData.Instance.GetLoadingUIData(CEngine.Instance!.m_tSceneName[..3]).mapName,
            hole = CTerrain.Instance.GetHoleNumber(),
            tee = (byte)CTerrain.Instance.GetTeeNumber(),
            mode = Room.CurGameModeInString,
            date = ServerClock.GetCurrentTime(),
            matchGrade = info.grade,
            matchGradeLevel = info.gradeLevel,
            isNew = true,
        };
        WorldPhoto.Request(picture => AlbumManager.Instance.SavePhoto(photo, picture));
    }
}
