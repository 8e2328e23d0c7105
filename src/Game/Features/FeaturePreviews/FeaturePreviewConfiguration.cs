using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Served switch for the list of upcoming features and its gifts.</summary>
public sealed record FeaturePreviewConfiguration : BaseRemoteConfig;
