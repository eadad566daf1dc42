namespace Plumefrolic;

/// <summary>Photographs the golfer for the album, if there is room in it.</summary>
static class RoundPhoto
{
    /// <param name="occasion">What the photo shows. The place and time are added here.</param>
    public static void Take(PhotoData occasion)
    {
        if (!Window.IsDrawn || !AlbumManager.Instance.CheckWritable()) return; // don't delete an old photo for one that can't be taken
        CTerrain terrain = CTerrain.Instance;
        PhotoData photo = occasion with
        {
            course = CLoadingUIData.Instance.GetLoadingUIData(GameEngine.m_tSceneName[..3]).mapName,
            hole = terrain.GetHoleNumber(),
            tee = (byte)terrain.GetTeeNumber(),
            mode = Room.CurGameModeInString,
            date = ServerClock.GetCurrentTime(),
            isNew = true,
        };
        Screenshot.Request(picture => AlbumManager.Instance.SavePhoto(photo, picture));
    }
}
