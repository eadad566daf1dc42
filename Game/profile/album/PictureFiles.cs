namespace Plumefrolic;

/// <summary>Writes pictures, and what is known of them, where the player may have no room or no right to.</summary>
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
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            Log.Warn($"{file} can't be written: {fault.Message}");
            UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_7");
            return false;
        }
    }

    /// <summary>What can't be deleted now is found again the next time.</summary>
    public static void Delete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception fault) when (WriteFaults.IsOne(fault))
        {
            Log.Warn($"{file} can't be deleted: {fault.Message}");
        }
    }
}
