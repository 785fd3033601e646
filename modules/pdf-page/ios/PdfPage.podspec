Pod::Spec.new do |s|
  s.name           = 'PdfPage'
  s.version        = '1.0.0'
  s.summary        = 'Draws the first page of a PDF file'
  s.author         = 'Zelkora'
  s.homepage       = 'https://zelkora.example'
  s.license        = 'Proprietary'
  s.platforms      = { :ios => '16.4' }
  s.source         = { git: '' }
  s.static_framework = true
  s.swift_version  = '5.9'
  s.source_files   = '**/*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }

  s.dependency 'ExpoModulesCore'
end
