using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.FeaturePreviews;

/// <summary>Whether players are told what opens next, and get a gift for it.</summary>
public sealed class FeaturePreviewConfiguration : BaseRemoteConfig;
