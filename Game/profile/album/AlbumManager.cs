using System.Collections;
using System.Text;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>
/// The photos that the game takes of the player's best moments. Each has a picture, a thumbnail and a record. New photos replace the oldest
/// ones, but never favourites.
/// </summary>
public sealed partial class AlbumManager : Singleton<AlbumManager>
{
    public const int PHOTO_MAX = 20;

    const float AspectRatio = 4f / 3f;
    const string NewPhotoKey = "ALBUM_NEW_{0}";
    const string AlbumFullKey = "ALBUM_FAVOURITE_MAX_{0}";

    public static readonly (int Width, int Height) REF_THUMB_SIZE = (220, 165);

    /// <summary>The task that writes the latest photo to the disk.</summary>
    static Task writeTask = Task.CompletedTask;

    static long PlayerId => Login.playerID;

    /// <summary>The folder with the player's records. The pictures are in folders below it.</summary>
    static string UserPath => Path.Combine(AppFolders.Data, "ALBUM", $"{PlayerId}");

    static string PhotoPath => Path.Combine(UserPath, "IMG");

    static string ThumbnailPath => Path.Combine(UserPath, "IMG_THUMB");

    static (string Picture, string Thumbnail) GetPictureFiles(string photo) =>
        (Path.Combine(PhotoPath, photo + ".JPG"), Path.Combine(ThumbnailPath, photo + ".JPG"));

    /// <summary>Receives whether there is anything new in the album, at once and on every change.</summary>
    public Action<bool>? AlbumNotificationCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(IsAlbumNotification);
        }
    }

    public bool IsAlbumNotification
    {
        get => Settings.Current.Has(string.Format(NewPhotoKey, PlayerId));
        set
        {
            string key = string.Format(NewPhotoKey, PlayerId);
            if (value) Settings.Current.Set(key, 1);
            else Settings.Current.Delete(key);
            AlbumNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Whether another photo can be taken. Deletes old photos to make room, and files that aren't this player's own.</summary>
    public bool CheckWritable()
    {
        if (Settings.Current.Has(string.Format(AlbumFullKey, PlayerId))) return false;
        List<AlbumPhoto> photos = Load();
        int count = photos.Count;
        foreach (AlbumPhoto photo in photos)
        {
            if (count < PHOTO_MAX) break;
            if (photo.Data.isFavourite) continue;
            DeletePhoto(photo.Name);
            count--;
        }
        return count < PHOTO_MAX;
    }

    /// <summary>The player's photos, the oldest first. Deletes photos that are damaged, incomplete or from elsewhere.</summary>
    public static List<AlbumPhoto> Load()
    {
        if (!Directory.Exists(UserPath)) return [];
        List<AlbumPhoto> photos = [];
        foreach (string file in Directory.GetFiles(UserPath).Order(StringComparer.Ordinal))
            try
            {
                if (Load(file) is { } photo) photos.Add(photo);
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception)) // another program holds it, perhaps only for now
            {
                Log.Warn($"{file} is left out of the album: {exception.Message}");
            }
        return photos;
    }

    static AlbumPhoto? Load(string file)
    {
        string name = Path.GetFileName(file);
        (string pictureFile, string thumbnailFile) = GetPictureFiles(name);
        if (ReadPhoto(file) is { } photo && File.Exists(pictureFile) && File.Exists(thumbnailFile))
            return new AlbumPhoto(name, photo, pictureFile, thumbnailFile);
        if (RecordNamePattern().IsMatch(name)) DeletePhoto(name);
        else if (writeTask.IsCompleted) PictureFiles.Delete(file); // it may be the record of a photo that is just being written
        return null;
    }

    /// <summary>Saves the player's change to a photo.</summary>
    /// <returns>Whether it worked. Otherwise the player has been told.</returns>
    public static bool SaveRecord(AlbumPhoto photo) =>
        PictureFiles.Write(Path.Combine(UserPath, photo.Name), Encoding.UTF8.GetBytes(photo.Data.ToJSON().ToJsonString()));

    /// <summary>Called when the player sees the whole album. While all photos are favourites, no new ones are taken.</summary>
    public void OnAlbumShown(IReadOnlyCollection<AlbumPhoto> album)
    {
        string fullKey = string.Format(AlbumFullKey, PlayerId);
        if (album.Count(static photo => photo.Data.isFavourite) >= PHOTO_MAX) Settings.Current.Set(fullKey, 1);
        else Settings.Current.Delete(fullKey);
        if (IsAlbumNotification && !album.Any(static photo => photo.Data.isNew)) IsAlbumNotification = false;
    }

    /// <summary>The name of a photo's mode; empty for modes without photos.</summary>
    public static string GetGameModeTitleText(string gameMode) => gameMode switch
    {
        "SINGLE_GAME_MODE_TOUR" => "MODE_NAME_02",
        "SINGLE_GAME_MODE_TUTORIAL_MATCH" or "SINGLE_GAME_MODE_AI_MATCH" or "MULTI_GAME_MODE_MATCH" or "MULTI_GAME_MODE_CONVENTION" =>
            "MODE_NAME_05",
        "SINGLE_GAME_MODE_MINIGAME" => "LOBBY_NEAR_PIN",
        "MULTI_GAME_MODE_FRIENDLY_MATCH" => "LOBBY_FRIENDLY",
        "SINGLE_GAME_MODE_STUDY" => "MODE_NAME_00",
        "SINGLE_GAME_MODE_PRACTICE" => "LOBBY_FREE_PRACTICE",
        "SINGLE_GAME_MODE_TRAINING" => "MODE_NAME_03",
        "SINGLE_GAME_MODE_LEAGUE" => "MENU_LEAGUE",
        "SINGLE_GAME_MODE_STORY" => "MODE_STORY",
        "SINGLE_GAME_MODE_OPENINVITATIONAL" => "LOBBY_INVITATIONAL",
        "SINGLE_GAME_MODE_EVENT" => "MENU_FAIR",
        "SINGLE_GAME_MODE_TRI" => "PLACE_DOME",
        "SINGLE_GAME_MODE_LEARNING" => "PLACE_LEARNING",
        "MULTI_GAME_MODE_CLUB" => "MENU_CLAN_WAR",
        "MULTI_GAME_MODE_FRIENDLY" => "ROOM_TITLE",
        "MULTI_GAME_MODE_SWITCH_MATCH" => "LOBBY_SWITCH_MATCH",
        _ => "",
    };

    /// <summary>Null for a record that is damaged or belongs to another player.</summary>
    static PhotoData? ReadPhoto(string file)
    {
        try
        {
            if (!RecordNamePattern().IsMatch(Path.GetFileName(file))) return null;
            PhotoData photo = PhotoData.Read(File.ReadAllText(file));
            return photo.HashIsValid() ? photo : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <param name="fileName">The name of the photo's record.</param>
    public static void DeletePhoto(string fileName)
    {
        if (fileName.Length == 0) return;
        PictureFiles.Delete(Path.Combine(UserPath, fileName));
        foreach (string folder in new[] { PhotoPath, ThumbnailPath })
            if (Directory.Exists(folder)) PictureFiles.Delete(Path.Combine(folder, fileName + ".JPG"));
    }

    /// <summary>Saves a photo in the background. Its record is written last, so that it never refers to a missing picture.</summary>
    public void SavePhoto(PhotoData data, Screenshot picture)
    {
        string name = $"PHOTO_{data.date:yyyyMMddHHmmss}";
        string recordFile = Path.Combine(UserPath, name);
        (string pictureFile, string thumbnailFile) = GetPictureFiles(name);
        byte[] recordText = Encoding.UTF8.GetBytes(data.ToJSON().ToJsonString());
        writeTask = Task.Run(() =>
        {
            AtomicFile.Write(pictureFile, picture.ToJpeg(AspectRatio));
            AtomicFile.Write(thumbnailFile, picture.ToJpeg(AspectRatio, REF_THUMB_SIZE));
            AtomicFile.Write(recordFile, recordText);
        });
        CEngine.Instance?.StartRoutine(FinishSaving(writeTask, name));
    }

    IEnumerator FinishSaving(Task writeTask, string name)
    {
        while (!writeTask.IsCompleted) yield return null;
        if (writeTask.Exception is { } exception)
        {
            Log.Warn($"A photo can't be saved: {exception.InnerException?.Message}");
            DeletePhoto(name); // a picture without its record would never be deleted
            UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_7");
        }
        else
        {
            IsAlbumNotification = true;
        }
    }

    /// <summary>Deletes the album when the player starts over.</summary>
    public static void OnAccountReset()
    {
        CCaptureTiming.Instance.Reset();
        if (!ServerFolder.IsLocalServer) return; // the player's team at home keeps its photos
        Settings.Current.Delete(string.Format(AlbumFullKey, PlayerId));
        Settings.Current.Delete(string.Format(NewPhotoKey, PlayerId));
        if (!Directory.Exists(UserPath)) return;
        foreach (string file in Directory.GetFiles(UserPath, "*", SearchOption.AllDirectories)) PictureFiles.Delete(file);
    }

    [GeneratedRegex("^PHOTO_[0-9]+$")]
    private static partial Regex RecordNamePattern();
}
