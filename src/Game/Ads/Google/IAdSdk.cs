namespace Game;

public enum AdFormat { Rewarded, Interstitial, AppOpen, Banner }

/// <summary>A library that loads and shows advertisements. It answers later, on whatever thread it likes.</summary>
public interface IAdSdk
{
    void Initialize(bool isTest, Action done);

    /// <summary>Loads an advertisement. The unit is the network's name for the place that shows it.</summary>
    /// <param name="loaded">Gets the advertisement, or null and the reason.</param>
    void Load(AdFormat format, string unit, Action<SdkAd?, string> loaded);
}
