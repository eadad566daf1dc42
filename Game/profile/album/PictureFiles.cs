namespace Plumefrolic;

/// <summary>Writes and deletes pictures and their records, even if the disk is full or protected.</summary>
static class PictureFiles
{
    /// <returns>Whether it worked. Otherwise the player has been told.</returns>
    public static bool Write(string file, ReadOnlySpan<byte> bytes)
    {
        try
        {
            AtomicFile.Write(file, bytes);
            return true;
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{file} can't be written: {exception.Message}");
            UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_7");
            return false;
        }
    }

    /// <summary>Deletes a file. If that fails, the file is found again the next time.</summary>
    public static void Delete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception exception) when (WriteFaults.IsWriteFault(exception))
        {
            Log.Warn($"{file} can't be deleted: {exception.Message}");
        }
    }
}
