namespace Plumefrolic;

/// <summary>A photo in the album, with its files.</summary>
public sealed record AlbumPhoto(string Name, PhotoData Data, string PictureFile, string ThumbnailFile)
{
    /// <summary>What the photo shows, in words.</summary>
    public string Title => Data.type == ePHOTO_TYPE.GRADEUP ? CTextData.GetTextFormat("GRADE_UP", CUtil.GetCharGradeStr(Data.matchGrade))
        : Data.isChipIn ? CTextData.GetTextFormat("ALBUM_CHIP_IN", CUtil.GetScoreName(Data.holeScore))
        : CUtil.GetScoreName(Data.holeScore);

    /// <summary>Null if the file can't be read as a picture.</summary>
    public static Texture? LoadPicture(string file)
    {
        try
        {
            return Texture.FromFile(file, System.IO.File.ReadAllBytes(file));
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception) || exception is InvalidDataException)
        {
            Log.Warn($"{file} can't be shown: {exception.Message}");
            return null;
        }
    }
}
