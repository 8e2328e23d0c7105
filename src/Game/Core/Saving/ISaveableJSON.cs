namespace Farshot.Game.Core.Saving;

/// <summary>Something whose state is kept inside its owner's save: an offer among all offers. The owner decides where.</summary>
public interface ISaveableJSON
{
    string GetSaveJson();
    void LoadJson(string json);
}
